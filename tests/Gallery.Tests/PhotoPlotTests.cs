/*
 * Covers three plots about pictures and fish. The camera tests follow an album that shows several
 * photos at once and is busy while they come and go, so they wait for IsReady before a tap should
 * count. The booth tests use a display with one portrait at a time, whose ShowOne refuses while a
 * portrait is up. The aquarium tests steer a school by finger and call its avoidance calculation
 * directly.
 */
using Bravonauts.Photos;

namespace Gallery.Tests;

public sealed class CamerasPlotTests() : PlaygroundTest("Cameras")
{
    private RenderTexturePhotoDisplay Album => Plot.FindAll<RenderTexturePhotoDisplay>().Single();

    /// <summary>
    /// Counts displays whose root is active in the hierarchy, so one below a hidden parent does not
    /// count.
    /// </summary>
    private int Shown => Album.availableDisplays.Count(display => display.root!.SceneObject.ActiveInHierarchy);

    [Fact]
    public void A_tap_on_who_holds_a_camera_takes_a_photo_that_a_tap_sends_away()
    {
        MonoActor kippo = Actor("Kippo");
        MonoActor camera = Hold(kippo);
        Finger.Tap(kippo.SceneObject);
        Assert.True(Happens(() => Shown == 1, 1));

        // Nobody takes the camera away in the middle of a picture.
        Assert.Contains(camera, kippo.Held());
        // Comes while the album is still busy, so the photo must stay. The same tap sends it away
        // once IsReady is true.
        Finger.Tap(Spot.Viewport(0.95f, 0.9f));
        Assert.Equal(1, Shown);
        Assert.True(Happens(() => Album.IsReady, 1));
        Finger.Tap(Spot.Viewport(0.95f, 0.9f));
        Assert.True(Happens(() => Shown == 0 && Album.IsReady, 2));
        Assert.True(Happens(() => IsBackOnGround(kippo), 3));
        Assert.Contains(camera, kippo.Held());
    }

    [Fact]
    public void Photos_pile_up_and_leave_together()
    {
        for (int i = 0; i < 6; i++)
        {
            Album.ShowOne(new Vector3(i, 1, 0));
            // A second request in the same frame must not add a photo. Over the six rounds the
            // count goes 1, 2, 3, 4, 4, 4.
            Album.ShowOne(default);
            Stage.Run(0.7f);
            Assert.Equal(Math.Min(i + 1, 4), Shown);
        }

        Assert.True(Happens(() => Shown == 0, 8));

        // The next ones come to the middle again.
        Album.ShowOne(default);
        Stage.Run(0.7f);
        // The middle of each visible photo, as a share of the screen width, must lie between 0.3
        // and 0.7.
        Album.availableDisplays.Where(static display => display.root!.SceneObject.ActiveInHierarchy).ToList().ForEach(static display =>
            Assert.InRange(ScreenPlaces.Of(display.root!.SceneObject).Center.X / display.root.Stage.Get<Screen>().Width, 0.3f, 0.7f));
        Album.ShowOne(default);
        // Clears while a photo is still on its way in. The later run shows that nothing left over
        // from it makes the album busy again.
        Album.Clear();
        Assert.True(Album.IsReady);
        Assert.Equal(0, Shown);
        Stage.Run(6);
        Assert.True(Album.IsReady);
    }

    private MonoActor Hold(MonoActor actor)
    {
        // Takes the first camera found and waits until the actor really holds it; the extra run
        // lets the movement settle before the test taps.
        MonoActor camera = Plot.FindAll<MonoActor>().First(thing => thing.Has(Traits.Camera));
        Finger.Drag(camera, actor, 0.5f);
        Assert.True(Happens(() => actor.Holds(camera), 3));
        Stage.Run(1);
        return camera;
    }
}

public sealed class PhotoBoothPlotTests() : PlaygroundTest("Photo booth")
{
    private PhotoDisplay Portraits => Plot.FindAll<PhotoDisplay>().Single();

    [Fact]
    public void A_tap_shows_a_portrait_for_a_while_and_never_the_same_twice()
    {
        Finger.Tap(Plot.Find("Photo booth")!);
        Assert.True(Portraits.IsDisplaying);

        // An impatient finger does not keep it there.
        Finger.Tap(Spot.Viewport(0.05f, 0.9f));
        Assert.False(Portraits.ShowOne());
        Assert.True(Happens(() => !Portraits.IsDisplaying, 7));
        Sprite? before = Portraits.display!.sprite;
        // Each portrait is compared with the one just before it, so an earlier one may return
        // later. Clear must make room at once, as the next ShowOne has to succeed without any run
        // in between.
        for (int i = 0; i < 14; i++)
        {
            Assert.True(Portraits.ShowOne());
            Assert.NotSame(before, Portraits.display.sprite);
            before = Portraits.display.sprite;
            Portraits.Clear();
        }

        // Even a single one can be shown again.
        Portraits.photos.RemoveRange(1, Portraits.photos.Count - 1);
        for (int i = 0; i < 8; i++)
        {
            Assert.True(Portraits.ShowOne());
            Portraits.Clear();
        }
    }
}

public sealed class AquariumPlotTests() : PlaygroundTest("Aquarium")
{
    private MonoActor[] School => [.. Plot.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Fish))];

    /// <summary>
    /// The average place of the fish, summed up in shares: with two fish at x = 1 and x = 3, it is
    /// 0.5 + 1.5 = 2.
    /// </summary>
    private Vector3 Middle => School.Aggregate(Vector3.Zero, (sum, fish) => sum + fish.Place() / School.Length);

    [Fact]
    public void The_school_follows_a_finger_and_stays_in_the_water()
    {
        Transform glass = Plot.Find("Water to touch")!.Transform;
        Vector2 middle = Plot.Container.Require<Camera>("main").WorldToScreen(glass.Position).XY();
        foreach (int side in (int[])[-1, 1])
        {
            Finger.Hold(middle + new Vector2(side * 160, 0), 0.1f);
            // Multiplying by side lets one check serve both directions: with side -1, a school 0.6
            // to the left gives 0.6, which is more than 0.5.
            Assert.True(Happens(() => (Middle.X - glass.Position.X) * side > 0.5f, 3));
        }

        Assert.All(School, fish => Assert.InRange(fish.Place().Y, 0.5f, 2.9f));
        Assert.All(School, fish => Assert.InRange(fish.Place().X, -2.5f, 2.5f));
    }

    [Fact]
    public void Nobody_takes_a_fish_and_all_swerve_from_who_comes_near()
    {
        SchoolActivity school = Plot.FindAll<SchoolActivity>().Single();
        // Something 4 away along X causes no push, while at 0.5 the push is 20 along X, and the
        // distance of 7 along Z adds nothing to it.
        Assert.Equal(Vector3.Zero, school.CalculateAvoidanceVector(1, true, new Vector3(4, 0, 0), default));
        Assert.Equal(new Vector3(20, 0, 0), school.CalculateAvoidanceVector(0.1f, true, new Vector3(0.5f, 0, 7), default));
        Assert.Equal(1, school.CalculateAvoidanceVector(0.1f, false, new Vector3(0, 1.5f, 0), default).Y, 1e-4f);
        // Tries to pull a fish out of the tank; afterwards the whole school must still be within
        // its bounds.
        Finger.Drag(School[0], Spot.Viewport(0.2f, 0.2f), 0.5f);
        Stage.Run(1);
        Assert.All(School, fish => Assert.InRange(fish.Place().X, -2.5f, 2.5f));
    }
}

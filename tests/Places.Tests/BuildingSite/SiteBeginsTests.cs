/*
 * Plays the opening of the ThuddSmash scene in simulated time and checks what the actors, a cone,
 * the house and the camera do. The constructor opens the scene, and a test then runs the stage up
 * to the moment it needs before it touches, drags or looks at anything. Conditions that may take a
 * varying time are awaited with a limit, while fixed runs come before measurements of a settled
 * state.
 */
using Bravonauts.Cameras;
using Bravonauts.Places.BuildingSite;

namespace Bravonauts.Places.Tests;

/// <summary>How the building site begins, and what else happens at a touch.</summary>
public sealed class SiteBeginsTests : PlaceTest
{
    private readonly Scene scene;

    public SiteBeginsTests() => scene = Stage.Scenes.Open(SceneName.ThuddSmash);

    /// <summary>
    /// Looked up afresh at each use; Single throws unless exactly one actor carries the trait.
    /// </summary>
    private MonoActor Thudd => scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Thudd));

    [Fact]
    public void Thudd_comes_running_smashes_the_rubble_and_everybody_is_free_afterwards()
    {
        // Kept this short because the next check needs him still on his way in, at X above 7.
        Stage.Run(0.1f);
        Assert.True(Thudd.Place().X > 7, "He comes from beyond the edge.");
        Assert.True(Happens(() => scene.FindAll<RubbleHeap>().Count == 0, within: 9), "The rubble is gone.");
        ThuddIntroActivity intro = scene.FindAll<ThuddIntroActivity>().Single();
        ICastingService casting = scene.Container.Require<ICastingService>();
        // Holds only at a moment when the intro owns none of the three, so one worker released
        // late delays it.
        Assert.True(Happens(() => !new[] { Thudd, intro.worker1!, intro.worker2! }.Any(actor => casting.IsOwner(actor, intro)), within: 9));
    }

    [Fact]
    public void A_cone_leaps_onto_a_head_and_comes_back()
    {
        Stage.Run(9);
        Camera camera = scene.Container.Require<Camera>("main");
        // Only a cone in the picture will do, as not all of them need be in view.
        LeapingCone cone = scene.FindAll<LeapingCone>().First(cone => camera.Sees(cone.Transform.Position));
        Vector3 home = cone.Transform.Position;
        cone.SceneObject.GetInChildren<TouchInputComponent>()!.ForcePointerClick(new PointerData(0));
        Assert.True(Happens(() => cone.Transform.Position.Y > 0.9f, within: 2));
        Stage.Run(1);
        Assert.InRange(cone.Transform.Position.Y, 0.9f, 2.2f);
        Assert.True(Happens(() => Vector3.Distance(cone.Transform.Position, home) < 0.01f, within: 6));
    }

    [Fact]
    public void Thudd_swung_into_the_house_brings_it_down()
    {
        Stage.Run(8);
        DestructableBuilding house = scene.FindAll<DestructableBuilding>().Single();
        // Stops swinging once the house is gone, and gives up after eight passes.
        for (int swings = 0; swings < 8 && house.Exists(); swings++)
        {
            // As a finger leads him.
            Thudd.AddTrait(Traits.Dragged);
            // Some sixty small moves with a step after each carry him across the house from 3 left
            // to 3 right of it, instead of a single jump.
            for (float x = -3; x < 3; x += 0.1f)
            {
                Thudd.Transform.Position = house.Transform.Position + new Vector3(x, 1.5f, -4.4f);
                Stage.Step();
            }

            Thudd.RemoveTrait(Traits.Dragged);
            Stage.Run(0.5f);
        }

        Assert.True(Happens(() => !house.Exists(), within: 60), "Another one has been built.");
    }

    /// <summary>Also in a narrow window, which looks down less steeply.</summary>
    [Theory]
    [InlineData(16, 9)]
    [InlineData(4, 3)]
    public void The_picture_rests_while_the_hero_is_well_inside_and_goes_along_with_him_to_the_next_part(int width, int height)
    {
        Screen screen = Stage.Get<Screen>();
        screen.SetShape(width, height);
        Stage.Run(9);
        // The transform stays live, while position and pitch are kept as they are now, for
        // comparison after the drags.
        Transform eye = scene.Container.Require<Camera>("main").Transform;
        (Vector3 first, float pitch) = (eye.Position, eye.EulerAngles.X);
        Assert.InRange(pitch, 3, 5);
        Finger.Drag(Thudd, new Vector2(screen.Width * 0.72f, 400), seconds: 0.5f);
        Stage.Run(3);
        Assert.Equal(first.X, eye.Position.X, 0.6f);

        // The finger stays down for three more seconds near the right edge, at 0.96 of the width,
        // and the camera has to follow him past X 7.
        Finger.Down(Thudd).MoveTo(new Vector2(screen.Width * 0.96f, 400), 0.4f);
        Stage.Run(3);
        Finger.Up();
        Stage.Run(6);
        Assert.InRange(eye.Position.X, 7, 20);
        Assert.Equal(pitch, eye.EulerAngles.X, 0.1f);
        Assert.True(Thudd.IsSeenBy(scene.Container.Require<Camera>("main")));
    }

    [Fact]
    public void After_another_view_the_picture_comes_back_to_the_hero()
    {
        Stage.Run(9);
        Camera camera = scene.Container.Require<Camera>("main");
        (Vector3 place, Quaternion look) = (camera.Transform.Position, camera.Transform.Rotation);
        var other = new StaticCameraTarget(Rotations.FromEuler(-10, 0, 0), place + new Vector3(5, 2, 3), priority: 5);
        ICameraTargetDirector director = scene.Container.Require<ICameraTargetDirector>();
        director.AddNewCameraTarget(other);
        Stage.Run(4);
        Assert.InRange(Vector3.Distance(camera.Transform.Position, place + new Vector3(5, 2, 3)), 0, 0.3f);
        // A pitch of -10 degrees reads as 350 here, hence the range around it.
        Assert.InRange(camera.Transform.EulerAngles.X, 349, 351);
        director.RemoveCameraTarget(other);
        Stage.Run(8);
        Assert.InRange(Vector3.Distance(camera.Transform.Position, place), 0, 0.6f);
        Assert.InRange(Rotations.Angle(camera.Transform.Rotation, look), 0, 0.5f);
    }
}

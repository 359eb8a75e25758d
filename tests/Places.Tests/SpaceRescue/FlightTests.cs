/*
 * Leads the hero through open space by finger, by warps and by missions, and measures where he,
 * the camera and the things around him end up. Tests of flight alone switch `Missions` off first,
 * so that no encounter bends his way; others begin the one mission they need. Places in the
 * picture are fractions from 0 to 1, with y growing upward. World positions leap when space is
 * moved back to the middle, so long flights are judged by the picture or by distances between
 * things. `Happens` lets time pass until its condition holds or the time is up, and some tests use
 * it only to look on.
 */
using Bravonauts.Places.SpaceRescue;

namespace Bravonauts.Places.Tests;

/// <summary>Voltan flies wherever a finger leads, and space has no end.</summary>
public sealed class FlightTests : SpaceTest
{
    [Fact]
    public void A_finger_in_the_sky_leads_him_and_lets_him_come_to_rest_upright()
    {
        Missions.Enabled = false;
        Vector3 start = Hero.Transform.Position;
        Finger.Down(Spot.Viewport(0.9f, 0.5f)).Wait(3);
        // Has to be checked before the finger lifts, as the trails go out once he rests.
        Assert.All(Boots.trails, static trail => Assert.True(trail.isEmitting));
        Finger.Up();
        Assert.True(Hero.Transform.Position.X - start.X > 12);
        // He comes to rest first and gets time to turn afterwards. A forward Z near -1 means that
        // he faces the child, who looks on from the side of negative Z.
        Assert.True(Happens(() => Boots.CurrentSpeed == 0, within: 4));
        Assert.All(Boots.trails, static trail => Assert.False(trail.isEmitting));
        Stage.Run(1.5f);
        Assert.True(Hero.Transform.Up.Y > 0.95f, $"{Hero.Transform.Up}");
        Assert.True(Hero.Transform.Forward.Z < -0.8f, $"{Hero.Transform.Forward}");
    }

    /// <summary>Or the picture would stay with it, without him.</summary>
    [Fact]
    public void Who_is_on_his_way_elsewhere_leaves_a_gem_that_comes()
    {
        FlyingWishgemActivityController gem = Begin<FlyingWishgemActivityController>();
        Assert.Same(gem, Hero.CurrentActivity);
        Vector3 hero = Hero.Transform.Position;
        // The goal lies 20 units from him, straight away from the gem: with the gem 5 units to his
        // right, he is sent 20 to the left.
        Hero.FlyToDestination(hero + (hero - gem.Transform.Position).Normalized() * 20);
        Assert.True(Happens(() => Hero.CurrentActivity != gem, within: 8));
    }

    [Fact]
    public void Who_drags_his_body_leads_him_too()
    {
        Vector3 start = Hero.Transform.Position;
        Finger.Drag(Hero.SceneObject, Spot.Viewport(0.5f, 0.9f), 1);
        Stage.Run(1);
        Assert.True(Hero.Transform.Position.Y - start.Y > 1.5f);
        // The touch on his body has to steer him like one in the sky, not leave him hanging on the
        // finger like a piece.
        Assert.False(Hero.IsDragged);
    }

    /// <summary>Somebody waits for him there, and keeps the picture as long as he is in it.</summary>
    [Fact]
    public void A_finger_at_the_lower_edge_leads_him_down_and_away()
    {
        Begin<PetRescueActivityController>();
        float height = Hero.Transform.Position.Y;
        Finger.Hold(Spot.Viewport(0.6f, 0.01f), 9);
        Assert.True(height - Hero.Transform.Position.Y > 10, $"{Hero.Transform.Position}");
    }

    [Fact]
    public void Let_go_at_the_upper_edge_he_keeps_his_head_in_the_picture()
    {
        Begin<PetRescueActivityController>();
        Finger.Hold(Spot.Viewport(0.5f, 0.97f), 3);
        Stage.Run(2);
        // Measured at the head, not at the middle of his body: the finger was at 0.97, and his
        // head may not go beyond it.
        Assert.InRange(Camera.WorldToViewport(Hero.HeadTransform.Position).Y, 0.5f, 0.97f);
    }

    [Fact]
    public void The_picture_neither_bobs_with_him_nor_leaps_after_the_finger()
    {
        Transform eye = Camera.Transform;
        Vector3 way = default;
        float worst = 0;
        // Six touches change sides each time, so the camera has to turn round again and again, 70
        // frames for each.
        for (int i = 0; i < 6; i++)
        {
            Finger.Down(Spot.Viewport(i % 2 == 0 ? 0.95f : 0.05f, 0.5f));
            for (int frames = 0; frames < 70; frames++)
            {
                Vector3 before = eye.Position;
                Stage.Step();
                Vector3 next = eye.Position - before;
                // Counts the change of the camera's movement between two frames, not its speed.
                // Gliding on at 0.3 a frame adds nothing, but going from rest to 0.2 in one frame
                // counts 0.2 and fails. `way` is kept from touch to touch, so the turns count as
                // well.
                worst = MathF.Max(worst, Vector3.Distance(way, next));
                way = next;
            }

            Finger.Up();
        }

        // The flight has to fade out first, or its last drift would be taken for bobbing.
        Stage.Run(3);
        (float least, float most) = (float.MaxValue, float.MinValue);
        // The condition is never met on purpose: it is called again and again for the whole 3.5 s
        // and gathers the lowest and the highest place.
        Happens(() =>
        {
            (least, most) = (MathF.Min(least, eye.Position.Y), MathF.Max(most, eye.Position.Y));
            return false;
        }, within: 3.5f);
        Assert.InRange(worst, 0, 0.15f);
        Assert.InRange(most - least, 0, 0.1f);
    }

    /// <summary>It doesn't first go back to where the rescue began.</summary>
    [Fact]
    public void The_picture_of_a_rescue_comes_straight_to_him()
    {
        Begin<PetRescueActivityController>();
        // Pet in hand, then pet handed over: both have to be seen in this order, since his hand is
        // empty at the beginning too.
        TapHeroUntil(static () => Hero.HeldItem != null, within: 20);
        TapHeroUntil(static () => Hero.HeldItem == null, within: 40);
        Assert.True(Happens(static () => Hero.CurrentActivity is FreeFlightActivityController, within: 15));
        float start = PlaceInPicture();
        (float place, float way) = (start, 0);
        Happens(() =>
        {
            (float before, place) = (place, PlaceInPicture());
            // Adds up the way in both directions, so a detour shows even if the end is right. From
            // 0.8 the straight way to the middle is 0.3, and 0.35 is allowed; going to 0.9 first
            // would make it 0.5.
            way += MathF.Abs(place - before);
            return false;
        }, within: 1.5f);
        Assert.InRange(way, 0, MathF.Abs(start - 0.5f) + 0.05f);

        float PlaceInPicture() => Camera.WorldToViewport(Hero.Transform.Position).X;
    }

    /// <summary>The same flight, with and without being moved back to the middle: nobody can tell which is which.</summary>
    [Fact]
    public void Nobody_sees_that_space_is_moved_back()
    {
        // No missions: only he and the sky.
        Missions.Enabled = false;
        List<Vector3> seen = [];
        float farthest = 0;
        int jumps = 0;
        Vector3 before = Hero.Transform.Position;
        for (int i = 0; i < 30 && jumps < 2; i++)
        {
            Finger.Hold(Spot.Viewport(0.97f, 0.5f), 1);
            // He is led to the right, so X can only fall this far when space was moved back.
            if (Hero.Transform.Position.X < before.X - 50)
            {
                jumps++;
            }

            before = Hero.Transform.Position;
            farthest = MathF.Max(farthest, MathF.Abs(before.X));
            seen.Add(Camera.WorldToViewport(before));
        }

        Assert.Equal(2, jumps);
        Assert.True(farthest < 100);
        // The first five looks are left out, as he and the camera are still getting up to speed.
        // After that each place in the picture has to be close to the last one, whether a jump lay
        // between or not.
        Assert.All(seen.Skip(5), place => Assert.True(Vector3.Distance(place, seen[^1]) < 1.5f, string.Join(' ', seen)));
    }

    [Fact]
    public void Everything_beside_him_is_as_far_from_him_after_a_jump()
    {
        Asteroid asteroid = Here.FindAll<LooseAsteroidSpawnArea>().First().asteroid!;
        asteroid.Transform.Position = Hero.Transform.Position + new Vector3(3, 2, 0);
        asteroid.SceneObject.SetActive(true);
        // The one step comes before the measuring. Between the measuring and the checks below no
        // frame runs, so `WarpAll` itself has to move hero, asteroid and camera, all at once.
        Stage.Step();
        Vector3 hero = Hero.Transform.Position;
        Vector3 beside = asteroid.Transform.Position - hero;
        Vector3 onScreen = Camera.WorldToViewport(hero);
        EndlessSpaceGenerator.Instance!.WarpAll(new Vector3(-160, 120, 0));
        Assert.Equal(-160, Hero.Transform.Position.X - hero.X, 0.01f);
        Assert.True(Vector3.Distance(beside, asteroid.Transform.Position - Hero.Transform.Position) < 0.01f);
        Assert.True(Vector3.Distance(onScreen, Camera.WorldToViewport(Hero.Transform.Position)) < 0.001f);
    }

    [Fact]
    public void A_tap_on_him_blasts_the_asteroid_that_is_nearest()
    {
        Asteroid asteroid = Here.FindAll<LooseAsteroidSpawnArea>().First().asteroid!;
        asteroid.Transform.Position = Hero.Transform.Position + new Vector3(4, 2, 0);
        // With two hit points both ways can be told apart: the tap on the hero leaves one, and the
        // tap on the asteroid itself makes it vanish.
        asteroid.SetHitPoints(2);
        asteroid.SceneObject.SetActive(true);
        Stage.Step();
        Finger.Tap(Hero.SceneObject);
        Assert.True(Happens(() => asteroid.hitPoints == 1, within: 2));
        Finger.Tap(asteroid.SceneObject);
        Assert.True(Happens(() => !asteroid.SceneObject.ActiveSelf, within: 2));
    }

    [Theory]
    [InlineData(0.95f, 0.5f)]
    [InlineData(0.5f, 0.95f)]
    [InlineData(0.05f, 0.6f)]
    public void Who_flies_on_and_on_always_meets_somebody(float x, float y)
    {
        float longest = 0;
        float alone = 0;
        Finger.Down(Spot.Viewport(x, y));
        // 240 looks of half a second make two minutes of flight with the finger down all the time.
        for (int i = 0; i < 240; i++)
        {
            Stage.Run(0.5f);
            // No next object, or one that is switched off, counts as being alone, just like one
            // that is 30 units away or more.
            bool isNear = Missions.LastActiveGameObject is { ActiveInHierarchy: true } next
                && Vector3.Distance(next.Transform.Position, Hero.Transform.Position) < 30;
            // Any look with somebody near starts the count again. Up to 16 lonely looks in a row,
            // 8 s, are allowed.
            alone = isNear ? 0 : alone + 0.5f;
            longest = MathF.Max(longest, alone);
        }

        Finger.Up();
        Assert.InRange(longest, 0, 8);
    }

    [Fact]
    public void Things_to_try_flights_with_call_him()
    {
        Missions.Enabled = false;
        Vector3 start = Hero.Transform.Position;
        BezierTest curve = Here.Create("Curve", start + new Vector3(6, 0, 0)).Add<BezierTest>();
        // One step between adding the component and using it, so that it has had a frame before
        // the tap.
        Stage.Step();
        curve.OnTap();
        Assert.True(Happens(() => Vector3.Distance(Boots.Transform.Position, curve.Transform.Position) < 1, within: 15));

        // Lies where he set out from. The curve has led him away from there, so he has to fly back
        // to reach it.
        SceneObject point = Here.Create("Point", start);
        point.Add<SphereCollider>(static ball => ball.Radius = 1);
        point.Add<FlyToTest>();
        Stage.Step();
        Finger.Tap(point);
        Assert.True(Happens(() => Vector3.Distance(Boots.Transform.Position, start) < 1, within: 6));
    }

    [Fact]
    public void The_microphone_hangs_in_the_middle_of_the_picture()
    {
        BroomMicrophoneInSpace microphone = Find<BroomMicrophoneInSpace>();
        Finger.Hold(Spot.Viewport(0.9f, 0.9f), 1);
        AssertInMiddle();
        EndlessSpaceGenerator.Instance!.WarpAll(new Vector3(-160, 120, 0));
        // Asked again with no step in between: the microphone has to be moved by the warp itself,
        // not by the next frame.
        AssertInMiddle();

        void AssertInMiddle()
        {
            Vector3 seen = Camera.WorldToViewport(microphone.Transform.Position);
            Assert.True(Vector2.Distance(seen.XY(), new Vector2(0.5f)) < 0.01f, $"{seen}");
            // The middle of the picture says nothing about depth, so that is checked separately,
            // in world units.
            Assert.Equal(microphone.zPos, microphone.Transform.Position.Z, 0.01f);
        }
    }

    [Fact]
    public void A_developer_chooses_what_comes_next()
    {
        ConsoleView.Execute("missions");
        Stage.Step();
        QAAndDebugPanel panel = Here.FindAll<QAAndDebugPanel>().Single();
        // `Except` leaves the names that have no visible row, so nothing may be left. Rows beyond
        // those would not be noticed.
        Assert.Empty(Missions.orderedMissionsGameObjects.Concat(Missions.orderedEncountersGameObjects).Select(static it => it.Name)
            .Except(panel.thubsGOs.Where(static row => row.SceneObject.ActiveSelf).Select(static row => row.GetInChildren<Label>()!.text)));
        // The name has to be read before the click, which moves the choice to the first row.
        string chosen = panel.thubsGOs[5].GetInChildren<Label>()!.text;
        panel.thubsGOs[5].Click();
        Assert.Equal(chosen, panel.thubsGOs[0].GetInChildren<Label>()!.text);
        ConsoleView.Execute("missions");
        FlyUntil(() => Missions.LastActiveGameObject?.Name == chosen, new Vector2(0.93f, 0.6f));
    }
}

/*
 * Builds the snow corner and hands its parts to one SnowFunActivityController. AddTo creates that
 * controller first, because the hill's and the sled's events are wired to it, then fills in
 * children, marks, shield and snowball template. Last it closes the ground that walkers must keep
 * off. Places and ways come from SnowPlan and WinterFunPlan, so the models, pegs and closed boxes
 * move together when the plan changes.
 */
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Puts up the hill, the sled, and the two children who play there.</summary>
internal static class SnowCorner
{
    private static readonly Model Ball = new("Thrown snowball", make =>
    {
        (make.Finish, make.IsOffGround) = (Finish.Dull, true);
        make.Ball(0.15f, default, Color.White, low: WinterFunLook.Snow);
    });

    public static SnowFunActivityController AddTo(WinterFunWorld world)
    {
        Scene scene = world.Scene;
        SnowFunActivityController snow = world.AddArea<SnowFunActivityController>("Snow fun", WinterFunPlan.SnowFun);
        snow.dynamicCamera = world.Camera;
        AddHill(scene, snow);
        AddSled(scene, snow);
        snow.kidCharacters = [AddKid(scene, People.Pip, -1.5f), AddKid(scene, People.Tilla, 2.5f)];
        snow.spacedOutFloormarks = [.. SnowPlan.SpacedOut.Select(place => world.Mark("Standing place", place))];
        snow.tacticalAreasRefs = [.. SnowPlan.TacticalAreas.Select(place => world.Mark("Behind cover", place))];
        snow.queueWithSledFloormark = world.Mark("Waits with the sled", WinterFunPlan.SnowFun.At(3.8f, -0.6f));
        snow.starbravesCoverShieldGO = world.Starbrave.heldShieldTransform_Ref;
        snow.snowballPrefab = MakeSnowball();
        FrozenPond.AddTo(scene, SnowPlan.Pond, WinterFunLook.Cherry, WinterFunLook.Gold, WinterFunLook.Pine);
        // Width of the strip between the area's left edge and the hill's left edge. Half of it
        // gives the middle of the closed box, which reaches 40 back from the pond's front.
        float beforeHill = SnowPlan.Hill.X - SnowPlan.HillReach.X - WinterFunPlan.SnowFun.Left;
        world.Paths.Close(new Vector3(WinterFunPlan.SnowFun.Left + beforeHill / 2, 0, SnowPlan.PondFront + 20), new Vector3(beforeHill, 2, 40));
        // Starts at the hill's left edge, where the strip before ends, and goes 4 past its right
        // edge. In depth the middle is 14 back and half the size is 14 + HillReach.Y - 0.3, so the
        // front lies 0.3 inside the hill's reach.
        world.Paths.Close(SnowPlan.Hill + new Vector3(2, 0, 14), new Vector3(SnowPlan.HillReach.X * 2 + 4, 2, 28 + 2 * SnowPlan.HillReach.Y - 0.6f));
        world.Paths.Close(WinterFunPlan.SnowFun.At(2.7f, 1.5f), new Vector3(2.6f, 2, 2.2f));
        return snow;
    }

    private static Kid AddKid(Scene scene, Figure figure, float x) => WinterFunPeople.AddKid(scene, figure, WinterFunPlan.SnowFun.At(x, -1));

    private static void AddHill(Scene scene, SnowFunActivityController snow)
    {
        SceneObject hill = SnowLook.Hill.Make(null, SnowPlan.Hill);
        hill.Layer = Layers.Named("Actors");
        // The centre is sunk by 2.6, so of the radius of 6 only a cap 3.4 high stands above the
        // hill's origin.
        hill.Add<SphereCollider>(ball => (ball.Center, ball.Radius) = (new Vector3(0, -2.6f, 0.4f), 6));
        hill.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_Zbv_snowPuff_01");
        hill.Add<InputHandler>(it => it.onPointerDown.Call(snow, static (it, _) => it.HandleHillSlidePointerDown()));
        scene.Add(hill);
        snow.slideAndTunnelPathNodes = SnowPlan.AddWay(scene, "Slide through the tunnel", SnowPlan.TunnelWay);
        snow.slideAndJumpPathNodes = SnowPlan.AddWay(scene, "Slide over the jump", SnowPlan.JumpWay);
        SnowLook.Lane(SnowPlan.TunnelWay).AddTo(scene, default);
        SnowLook.Lane(SnowPlan.JumpWay).AddTo(scene, default);
        AddTunnel(scene);
        Vector3 lip = SnowPlan.JumpWay[^1];
        // Measured over the last two stretches, so that one short bend doesn't turn the ramp. The
        // way needs at least three points.
        Vector3 run = lip - SnowPlan.JumpWay[^3];
        // X before Z, so 0 degrees looks along Z and 90 along X.
        float turn = float.RadiansToDegrees(MathF.Atan2(run.X, run.Z));
        SnowLook.Ramp.AddTo(scene, lip with { Y = 0 }, turn);
        SnowLook.CrashHeap.AddTo(scene, SnowPlan.Crash).AnswerTouch("sfx_Zbv_snowPuff_01", Particles.DustPuff);
        Transform top = scene.Create("Hill top", SnowPlan.Hill with { Y = SnowPlan.Height + 0.05f }).Transform;
        // Flattened before use, so whoever sits on top looks down the tunnel way but stays
        // upright.
        Vector3 down = SnowPlan.TunnelWay[2] - SnowPlan.TunnelWay[0];
        top.Rotation = Rotations.Look(down with { Y = 0 });
        snow.hillSlideTopPeg = top.SceneObject.Add<SnapPeg>(peg =>
        {
            peg.SnappingDistance = 0.12f;
            // Being attached and being let go on the peg lead to the same handler, so it must bear
            // being called twice for one arrival.
            peg.OnItemAttach.Call(snow, static (it, item, peg) => it.HandleAttachedToHillPeg(item, peg));
            peg.OnAttachedItemDragEnd.Call(snow, static (it, item, peg) => it.HandleAttachedToHillPeg(item, peg));
        });
        snow.stuckInSnowPeg = scene.Create("Stuck in the snow", SnowPlan.Crash with { Y = 1.55f }).Transform;
        // 172 degrees about X is 8 short of upside down: head in the snow, a little aslant.
        snow.stuckInSnowPeg.LocalEulerAngles = new Vector3(172, 0, 0);
    }

    private static void AddTunnel(Scene scene)
    {
        Vector3[] way = SnowPlan.TunnelWay;
        // With seven points the middle is 3, and the tunnel points from point 2 to point 4. Fewer
        // than three points would reach outside the array.
        int middle = way.Length / 2;
        Vector3 ahead = way[middle + 1] - way[middle - 1];
        SnowLook.Tunnel.AddTo(scene, way[middle], float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)))
            .AnswerTouch("sfx_Zbv_snowPuff_01", Particles.DustPuff, new Vector3(0, 2, 0));
    }

    private static void AddSled(Scene scene, SnowFunActivityController snow)
    {
        SnapPeg park = scene.Create("Sled's place", SnowPlan.SledPark).Add<SnapPeg>();
        park.Transform.LocalEulerAngles = new Vector3(0, -70, 0);
        SceneObject made = ConnectedThing.Make(SnowLook.Sled);
        Transform model = made.Transform.Children[0];
        model.LocalEulerAngles = default;
        made.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        // Comes before the Sled, which fetches its NavObstacle when it wakes.
        made.Add<NavObstacle>(it => (it.shape, it.center, it.size) = (NavObstacleShape.Box, new Vector3(0, 0.3f, 0), new Vector3(0.8f, 0.6f, 2.4f)));
        Sled sled = made.Add<Sled>(it =>
        {
            it.snowFunActivity = snow;
            // Seats are found by the name "Seat" among the model's direct children. Their order
            // there becomes the order of snapPegs, which must run from the front.
            it.snapPegs = [.. model.Children.Where(static part => part.SceneObject.Name == "Seat")
                .Select(static seat => seat.SceneObject.Add<SnapPeg>(peg => peg.SnappingDistance = 0.06f))];
        });
        made.Transform.SetPositionAndRotation(SnowPlan.SledPark, park.Transform.Rotation);
        // Set by hand along with position and rotation, so the sled begins parked without a hop.
        // It joins the scene only after that.
        made.Get<ConnectivityAgent>()!.AttachedPeg = park;
        scene.Add(made);
        (snow.sled, snow.sledParkPeg) = (sled, park);
    }

    /// <summary>
    /// A template that never joins the scene; the activity spawns its pool from it. The body is
    /// kinematic because Projectile moves the ball itself, and the trigger is as large as the ball
    /// that is seen.
    /// </summary>
    private static Projectile MakeSnowball()
    {
        SceneObject made = Ball.Make();
        made.Add<SphereCollider>(static ball => (ball.Radius, ball.IsTrigger) = (0.15f, true));
        made.Add<Body>(static body => body.isKinematic = true);
        return made.Add<Projectile>();
    }
}

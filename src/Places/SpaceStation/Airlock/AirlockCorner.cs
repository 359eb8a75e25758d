/*
 * Builds the airlock in the station: doorway, mat, button, the two leaves and the activity that
 * runs them, then the waiting room beside it. Everything at the airlock is placed relative to
 * Door, where negative z leads into the room. The doors and the activity sit on one scene object,
 * and the button's two caps hang on the button for the activity to switch.
 * StationEvents.VisitorsWait links the activity, which starts and ends it, with the button's own
 * call.
 */
using Bravonauts.Sounds;

namespace Bravonauts.Places.SpaceStation;

/// <summary>One press, and all visitors from space are out of the door.</summary>
internal static class AirlockCorner
{
    /// <summary>
    /// The middle of the wall piece, at floor height: half of 5.5, so 2.75 to the right of the
    /// bay's edge. Moving it moves doorway, leaves, button, suction and flight goal together.
    /// </summary>
    public static readonly Vector3 Door = new(StationPlan.Bay.Right + AirlockLook.WallWidth / 2, 0, StationPlan.Back);

    public static void AddTo(StationPlan plan)
    {
        Scene scene = plan.Scene;
        AirlockLook.Doorway.AddTo(scene, Door).AnswerTouch("sfx_bump");
        AirlockLook.Mat.AddTo(scene, Door + new Vector3(0, 0, -1.9f));
        SceneObject button = AirlockLook.Post.AddTo(scene, Door + new Vector3(-3.1f, 0, -2));
        button.AnswerTouch("sfx_Zbv_babs_airlock_button_press", swing: 6);
        // Both caps are made at the same spot on the button; the activity shows one and hides the
        // other as soon as it starts.
        SceneObject ready = AirlockLook.Ready.Make(button.Transform);
        SceneObject busy = AirlockLook.Busy.Make(button.Transform);
        SceneObject airlock = scene.Create("Airlock activity");
        // Each leaf slides 3.3 / 2 - 0.06 = 1.59, while it is 1.65 wide, so a rim of 0.06 stays in
        // view when the door is open.
        airlock.Add<AirlockDoors>(it =>
        {
            (it.openSpeed, it.closeSpeed, it.doorOpenDistance) = (2.6f, 2, AirlockLook.Width / 2 - 0.06f);
            it.doorMappings = [Leaf(scene, DoorDirection.Left), Leaf(scene, DoorDirection.Right)];
        });
        // The airlock object is passed as its own doorsObj because AirlockDoors was added to it
        // just above. Filter and source use the same trait, so those who are counted as waiting
        // are those who fly out.
        airlock.Add<AirlockActivity>(it =>
        {
            (it.doorsObj, it.touchInputObject) = (airlock, button);
            (it.actorFilterObject, it.dirtySpaceObjectsActorSourceObject) =
                (scene.FilterFor(StationTraits.FromSpace), scene.SourceOf(StationTraits.FromSpace));
            (it.airlockOffCooldownObj, it.airlockOnCooldownObj) = (ready, busy);
            it.airLockActiveEvent = StationEvents.VisitorsWait;
            it.airlockDoorOpenedOneShotEvent = StationEvents.AirlockOpens;
            (it.stealTargetPoint, it.flightSpeed) = (scene.Point(Door + new Vector3(0, 1.3f, 0.5f)), 7);
            (it.trailPrefab, it.inhaleParticleSystem) = (Trail(), AddSuction(scene));
            it.onActorExitAirlockSoundData = new SoundData("sfx_babs_airlock_pop");

            // They come past the great window once more.
            it.controlPoints = [.. ((Vector3[])[new(14.6f, 2.4f, 10), new(11, 3.2f, 13), new(5, 3.6f, 13.5f), new(0.4f, 4.2f, 13),
                new(-6, 4.6f, 15), new(-15, 6, 20)]).Select(point => scene.Point(point))];
        });
        // Has to be the same event as airLockActiveEvent above, or the button would not follow the
        // waiting visitors.
        button.Add<CallsWhile>(it => it.waiting = StationEvents.VisitorsWait);
        AddWaitingRoom(scene);
    }

    /// <summary>Whoever waits for his flight keeps fit, hides, or sits on his trunk.</summary>
    private static void AddWaitingRoom(Scene scene)
    {
        Treadmill.AddTo(scene, new Vector3(9, 0, 1.4f), StationLook.Colors);
        PeekabooCupboard.AddTo(scene, new Vector3(17.3f, 0, 5.2f), StationLook.Colors, Aliens.Boo);
        SceneObject trunk = AirlockLook.Trunk.AddTo(scene, new Vector3(15.6f, 0, -1.5f), 16);
        trunk.AddSeat(Traits.Sitting).optionalInitialActor =
            scene.AddFigure(Aliens.Dither, trunk.Transform.Position.X, trunk.Transform.Position.Z - 1);
    }

    private static AirlockDoors.DoorDirectionMapping Leaf(Scene scene, DoorDirection direction)
    {
        // The right one is the left one turned round, and both are behind the wall.
        bool isRight = direction == DoorDirection.Right;
        SceneObject leaf = AirlockLook.Leaf.AddTo(scene, Door + new Vector3(0, 0, 0.24f));
        if (isRight)
        {
            // The model reaches from its inner edge at x = 0 to the left; mirrored in x it reaches
            // to the right, so the two leaves meet at the middle of Door.
            leaf.Transform.LocalScale = new Vector3(-1, 1, 1);
        }

        leaf.AnswerTouch("sfx_knock");
        return new AirlockDoors.DoorDirectionMapping { door = leaf.Transform, direction = direction };
    }

    /// <summary>
    /// Returns a template: the activity spawns it anew for each actor that flies and hangs the
    /// result on that actor.
    /// </summary>
    private static Transform Trail()
    {
        var trail = new SceneObject("Trail");
        trail.Add<TrailRenderer>(it =>
        {
            it.SharedMaterial = EffectPictures.Ribbon;
            it.addsLight = true;
            it.lifetime = 0.6f;
            it.startWidth = 0.8f;
            (it.startColor, it.endColor) = (Color.White.WithAlpha(0.7f), StationLook.Sunshine.WithAlpha(0));
        });
        return trail.Transform;
    }

    /// <summary>
    /// Air starts 5 units inside the room and blows towards the door. At a speed of 7 to 11 for 0.5
    /// to 0.8 seconds it gets 3.5 to 8.8 units far, so the quicker bits pass the doorway.
    /// </summary>
    private static ParticleSystem AddSuction(Scene scene) =>
        scene.Create("Suction", Door + new Vector3(0, 1.6f, -5)).AddParticles("Air", default, air =>
    {
        air.SharedMaterial = EffectPictures.Soft;
        // Leaves room to spare: 60 a second living at most 0.8 seconds makes about 48 at once.
        air.maximum = 120;
        air.ratePerSecond = 60;
        air.area = new Vector3(9, 3, 2);
        (air.towards, air.spread, air.speed) = (Vector3.UnitZ, (0, 8), (7, 11));
        (air.lifetime, air.size) = ((0.5f, 0.8f), (0.06f, 0.16f));
        air.startColors = new Gradient(Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0.9f));
    });
}

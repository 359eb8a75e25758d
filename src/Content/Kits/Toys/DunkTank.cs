/*
 * Builds a tub with a seat on a plank above it and a target that drops the sitter. A tap on the
 * target goes two ways: DoActionOnTrigger runs the sequence from PullPlank, which moves the plank
 * away and back, and the actor source in AddBath casts the sitter into the bath. A state
 * controller holds the two states, Seat and Bath, and lets people go from the first to the second.
 * Plank and bath don't wait for each other; they are matched through SecondsOfBath.
 */
using System.Numerics;
using Bravonauts.Activities;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.SceneServices;
using Bravonauts.Steps;
using Bravonauts.Triggers;

namespace Bravonauts.Content.Kits;

/// <summary>A seat above a tub. Put somebody onto it and hit the target: splash!</summary>
public static class DunkTank
{
    /// <summary>
    /// The top of the plank, on which one sits. It is 0.95 above WaterHeight, and the first splash
    /// relies on that difference.
    /// </summary>
    private const float SeatHeight = 2.15f;
    private const float WaterHeight = 1.2f;

    /// <summary>So long one needs to get out again.</summary>
    private const float SecondsOfBath = 4.7f;

    public static ComposableActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject tank = Look(colors).AddTo(scene, place);
        // Ends at the height of the water, so the plank and whoever sits on it stay clear of the
        // box.
        tank.AddTouchBox(new Vector3(0, 0.6f, 0), new Vector3(2.6f, 1.2f, 2.6f));
        tank.Add<TouchedAsSeen>();
        tank.Add<AnswersTouch>(it =>
            (it.soundGroup, it.effect, it.effectPlace) = ("sfx_Zbv_splash", Particles.Splash, new Vector3(0, WaterHeight, 0)));
        SceneObject target = tank.Find("Target")!;
        target.AddTouchBox(default, new Vector3(1.1f, 1.1f, 0.5f));
        target.Add<AnswersTouch>(it => (it.soundGroup, it.swing) = ("sfx_bell", new Vector3(0, 0, 12)));
        // Hits are throttled by the same time that PullPlank waits before it brings the plank
        // back.
        target.Add<OnTapTrigger>(it => it.throttleSeconds = SecondsOfBath);
        // PullPlank runs here, while the tank is built, and just prepares the sequence. The plank
        // moves when the trigger fires.
        target.Add<DoActionOnTrigger>(it => it.actionObject = PullPlank(scene, tank.Find("Plank")!.Transform));

        SceneObject states = new("States", tank.Transform);
        PegActivityAction seat = AddSeat(scene, tank);
        StepActivityAction bath = AddBath(scene, tank, target);
        // Bath can be asked for only by somebody who is in this tank's activity already, which
        // turns down people who sit elsewhere. The ids must match the names in canTransitionTo.
        states.Add<StateControllerActivityAction>(it => it.stateActions =
        [
            new() { id = "Seat", activityAction = seat, canTransitionTo = ["Bath"] },
            new() { id = "Bath", activityAction = bath, mustAlreadyBeInParentStateToRequest = true },
        ]);
        return tank.Add<ComposableActivity>(it => (it.activityActionObject, it.allowPersistence) = (states, true));
    }

    private static PegActivityAction AddSeat(Scene scene, SceneObject tank)
    {
        // The spot lies inside the plank part, hence the two lookups, and it moves along when the
        // plank does.
        SceneObject spot = tank.Find("Plank")!.Find("Seat")!;
        spot.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        return new SceneObject("Seat", tank.Transform).Add<PegActivityAction>(it =>
        {
            (it.parentActivityObject, it.snapPegs) = (tank, [PlaySetHandling.AddPeg(spot.Transform, Traits.Sitting)]);
            it.beforeDraggingActorFilterObject = scene.FilterFor(Traits.Humanoid);
        });
    }

    /// <summary>In with a splash, up again, a laugh, and out.</summary>
    private static StepActivityAction AddBath(Scene scene, SceneObject tank, SceneObject target)
    {
        SceneObject bath = new("Bath", tank.Transform);
        // 2.2 in front of the middle, while the rim of the tub ends at 1.32, so one lands clear of
        // it.
        Transform ground = new SceneObject("Before it", tank.Transform, new Vector3(-0.5f, 0, -2.2f)).Transform;
        // The steps run in this order. The first splash is measured from the sitter, who is still
        // at seat height: 1.2 - 2.15 = -0.95, the surface of the water. If these steps get longer
        // or shorter, SecondsOfBath has to follow, or the plank comes back at the wrong time.
        bath.Add<SequenceActorAction>(all => all.actionObjects =
        [
            Splash(WaterHeight - SeatHeight, "sfx_splash_big"),
            scene.Carrier<ResurfaceActorAction>(it =>
                (it.submergeDepth, it.surfaceOffset, it.surfaceInWaterBehaviourDescriptor) = (3.1f, -1.75f, Can.FreakOut)),
            scene.Carrier<DoRandomBehaviourActorAction>(it => (it.behaviours, it.nonRepeating) = ([Can.Laugh, Can.Cheer, Can.Wave], true)),
            Splash(0.7f, "sfx_Zbv_splash"),
            scene.Carrier<NavigationStrategyActorAction>(it =>
                (it.targetPoint, it.navigationStrategyObject) = (ground, scene.Carrier<JumpToNavigationStrategy>())),
        ]);
        return bath.Add<StepActivityAction>(it =>
        {
            (it.stepObject, it.castingResponse) = (bath, bath.Add<AlwaysTrueActivityCastingResponse>());
            // No limit on the number, because the filter lets through sitters from the whole
            // scene: with a small one, people on other seats could use it up before the one on
            // this seat is asked.
            it.toCastActorSourceObject = scene.Carrier<TriggeredActorSource>(hit =>
            {
                // Whoever sits elsewhere is asked too, but has to be on this seat.
                hit.filterObject = scene.FilterFor(Traits.Sitting);
                (hit.triggerObject, hit.takeAmount, hit.onlyOnScreenActors) = (target, int.MaxValue, false);
            });
        });

        // Makes a new action at each call, so the two splashes keep their own height and sound.
        SceneObject Splash(float height, string sound) => scene.Carrier<TriggerEffectsActorAction>(it =>
            (it.offset, it.particles, it.soundGroups) = (new Vector3(0, height, 0), [Particles.Splash.Get<ParticleSystem>()!], [sound]));
    }

    private static SceneObject PullPlank(Scene scene, Transform plank)
    {
        // Remembered once, before the first hit. Read at the time of a hit, it might be a place
        // halfway through a move, and the plank would come to rest there.
        Vector3 up = plank.LocalPosition;
        // The plank shoots 1.2 back in 0.12 seconds while the camera shakes, stays away for the
        // bath, and returns more slowly with a click.
        return scene.Carrier<SequenceAction>(all => all.actionObjects =
        [
            scene.Carrier<SimultaneousAction>(fall => fall.actionObjects =
            [
                scene.Carrier<ShakeCameraAction>(it => (it.shakeDuration, it.shakeStrength) = (0.3f, 0.05f)),
                Move(up + new Vector3(0, 0, 1.2f), 0.12f, Ease.InQuad),
            ]),
            scene.Carrier<WaitForSecondsAction>(it => it.seconds = SecondsOfBath),
            scene.Carrier<PlaySoundGroupsAction>(it => it.soundGroups = ["sfx_Zbv_brick_click_01"]),
            Move(up, 0.35f, Ease.OutBack),
        ]);

        SceneObject Move(Vector3 place, float seconds, Ease ease) => scene.Carrier<TweenTransformPositionToTarget>(it =>
        {
            it.tweenTransform = plank;
            it.targetPosition = place;
            it.tweenDuration = seconds;
            it.tweenEase = ease;
        });
    }

    private static Model Look(RideColors colors) => new("Dunk tank", make =>
    {
        // The outline goes up the outer wall, over the rim and down inside to just under the
        // water, then to the axis. Below that the tub is solid, and the disc of water lies on top.
        make.Turned([new(0, 0), new(1.12f, 0), new(1.32f, 1.35f), new(1.2f, 1.35f), new(1.18f, WaterHeight - 0.02f),
            new(0, WaterHeight - 0.02f)], default, colors.Frame, round: 0.03f, sides: 32);
        make.Can(1.17f, 0.05f, new Vector3(0, WaterHeight - 0.02f, 0), Calm.Water, round: 0.02f);
        foreach (float height in (ReadOnlySpan<float>)[0.22f, 0.95f])
        {
            // The hoops widen with the wall, which grows by 0.2 over 1.35 of height, so each
            // stands out about 0.03. At 0.95 the wall is at 1.26 and the hoop at 1.29.
            make.Can(1.15f + height * 0.15f, 0.13f, new Vector3(0, height, 0), colors.Trim, round: 0.03f);
        }

        make.Rod(new Vector3(0, 0, 1.6f), new Vector3(0, 3.1f, 1.6f), 0.1f, colors.Trim);
        make.Rod(new Vector3(0, 2.6f, 1.6f), new Vector3(2.1f, 2.6f, 0.2f), 0.06f, colors.Trim);
        make.Rod(new Vector3(2.1f, 0, 0.2f), new Vector3(2.1f, 2.7f, 0.2f), 0.08f, colors.Trim);
        make.Can(0.3f, 0.1f, new Vector3(2.1f, 0, 0.2f), colors.Frame);
        make.Ball(0.17f, new Vector3(0, 3.15f, 1.6f), colors.Car(0));
        make.Part("Plank", new Vector3(0, SeatHeight, 0), plank =>
        {
            plank.Block(new Vector3(1, 0.1f, 0.6f), new Vector3(0, -0.1f, 0), colors.Car(0), round: 0.04f);
            // Reaches back to the post at 1.6, so the plank seems to be held by it. It belongs to
            // the part and slides along.
            plank.Rod(new Vector3(0, -0.06f, 0.2f), new Vector3(0, -0.06f, 1.6f), 0.06f, colors.Trim);
            plank.Spot("Seat", default);
        });
        make.Part("Target", new Vector3(2.1f, 2.1f, 0.05f), target =>
        {
            // The three layers each lie a little further forward, at 0, -0.02 and -0.05, so that
            // the smaller ones are not hidden in the larger.
            target.Cutout(Outlines.Circle(0.52f), 0.1f, default, colors.Car(0), round: 0.03f);
            target.Cutout(Outlines.Circle(0.38f), 0.1f, new Vector3(0, 0, -0.02f), colors.Trim, round: 0.03f);
            target.Cutout(Outlines.Star(0.3f), 0.1f, new Vector3(0, 0, -0.05f), colors.Car(1), round: 0.03f);
        });
        make.Obstacle(new Vector3(2.3f, 1.1f, 2.3f), default);
    });
}

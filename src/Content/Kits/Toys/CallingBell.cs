/*
 * Builds a bell on a stand and an activity that brings absent figures back when it is tapped. The
 * tap reaches the bell twice: AnswersTouch gives sound, notes and swing, and OnTapTrigger wakes
 * the TriggeredActorSource, which picks idle humanoids that the main camera doesn't see.
 * JumpOntoScreenActivityAction takes its cast from that source and moves them with a jump.
 * OutOfPictureActorFilter below supplies the test for who is out of view.
 */
using System.Numerics;
using Bravonauts.Activities;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Navigation;
using Bravonauts.SceneServices;
using Bravonauts.Triggers;

namespace Bravonauts.Content.Kits;

/// <summary>A big bell. When it rings, all who are out of the picture come leaping back into it.</summary>
public static class CallingBell
{
    /// <summary>
    /// Shared by the posts, the beam and the middle of the bell part, so that the bell hangs from
    /// the beam and swings about it.
    /// </summary>
    private const float Height = 2.5f;

    /// <param name="ground">The middle and the size of the ground on which everybody plays.</param>
    public static ComposableActivity AddTo(Scene scene, Standing place, RideColors colors, (Vector3 Middle, Vector2 Size) ground)
    {
        SceneObject stand = Look(colors).AddTo(scene, place);
        SceneObject bell = stand.Find("Bell")!;
        // Measured from the beam: the box spans 0.2 above it to 1.4 below, which takes in the
        // clapper.
        bell.AddTouchBox(new Vector3(0, -0.6f, 0), new Vector3(1.3f, 1.6f, 0.9f));
        bell.Add<AnswersTouch>(it =>
        {
            it.soundGroup = "sfx_bell";
            it.effect = Particles.Notes;
            it.effectPlace = new Vector3(0, -0.8f, -0.4f);
            it.swing = new Vector3(0, 0, 38);
        });
        // Sits on the bell and not on the stand, because the actor source below names the bell as
        // its trigger. A knock on the stand calls nobody.
        bell.Add<OnTapTrigger>();
        stand.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");

        SceneObject room = new("Playing ground", stand.Transform) { Layer = Layers.IgnoreRays };
        // Set in world coordinates after making the object, since a place given to the constructor
        // would count from the stand.
        room.Transform.Position = ground.Middle;
        // Centred one unit up and two high, so it begins at the ground. The Y of the size is the
        // depth along Z.
        room.Add<MonoArea>(area =>
            area.areaCollider = room.Add<BoxCollider>(box =>
                (box.Center, box.Size, box.IsTrigger) = (Vector3.UnitY, new Vector3(ground.Size.X, 2, ground.Size.Y), true)));
        stand.Add<JumpOntoScreenActivityAction>(it =>
        {
            it.castingResponse = stand.Add<AlwaysTrueActivityCastingResponse>();
            it.navigationStrategySelector =
                stand.Add<NavigationStrategySelector>(way =>
                    way.fallbackNavigationStrategyObject = scene.Carrier<JumpToNavigationStrategy>());
            // Takes as many as pass the filter. onlyOnScreenActors must be false here: the filter
            // wants those who are not in view, so together with true nobody would be left.
            it.toCastActorSourceObject = scene.Carrier<TriggeredActorSource>(rings =>
            {
                (rings.triggerObject, rings.takeAmount, rings.onlyOnScreenActors) = (bell, int.MaxValue, false);
                // Both conditions must hold, so somebody out of view who is busy is left alone.
                rings.filterObject = scene.Carrier<AndActorFilterAdapter>(who => who.actorFilters =
                [
                    scene.FilterFor(Traits.Humanoid, Traits.Idle),
                    scene.Carrier<OutOfPictureActorFilter>(),
                ]);
            });
        });
        // Names the stand as the action object because the jump action was added to it.
        return stand.Add<ComposableActivity>(it => (it.activityActionObject, it.allowPersistence) = (stand, true));
    }

    private static Model Look(RideColors colors) => new("Calling bell", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Can(0.28f, 0.14f, new Vector3(side * 0.95f, 0, 0), colors.Trim);
            make.Rod(new Vector3(side * 0.95f, 0, 0), new Vector3(side * 0.85f, Height, 0), 0.1f, colors.Frame);
        }

        make.Rod(new Vector3(-1.05f, Height, 0), new Vector3(1.05f, Height, 0), 0.11f, colors.Frame);
        make.Ball(0.16f, new Vector3(-1.05f, Height, 0), colors.Trim);
        make.Ball(0.16f, new Vector3(1.05f, Height, 0), colors.Trim);
        make.Part("Bell", new Vector3(0, Height, 0), static bell =>
        {
            // The outline runs from the axis out to the lip and back up to the axis; X is the
            // distance from the axis and Y the height below the beam. The lip is widest, 0.56, at
            // -1.14.
            bell.Turned([new(0, -1.1f), new(0.5f, -1.1f), new(0.56f, -1.14f), new(0.44f, -0.85f), new(0.34f, -0.45f), new(0.2f, -0.2f),
                new(0, -0.15f)], default, Bright.Sun, round: 0.02f, sides: 28);
            bell.Can(0.1f, 0.24f, new Vector3(0, -0.2f, 0), Bright.Toffee, round: 0.03f);
            bell.Ball(0.13f, new Vector3(0, -1.18f, 0), Bright.Toffee);
        });
        make.Obstacle(new Vector3(2.2f, 1, 0.4f), default);
    });
}

/// <summary>Those whom the child can't see.</summary>
public sealed class OutOfPictureActorFilter : Component, IActorFilter
{
    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// Asked afresh at each call, so the answer follows both the actor and the camera.
    /// </summary>
    public bool IsAllowed(IActor actor) => !actor.IsSeenBy(mainCamera);
}

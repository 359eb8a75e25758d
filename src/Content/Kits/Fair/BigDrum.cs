/*
 * Builds a drum that answers a tap with a soft beat and then sends for somebody to pound it. The
 * drummer is borrowed, walks behind the drum, turns to it and smashes; the moment his blow reaches
 * the ground sets off a louder beat and makes idle actors nearby totter. One drummer is at work at
 * a time, though further taps still beat the skin.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A drum as large as a table. Whoever the child used last brings both fists down on it, and all around totter.</summary>
public static class BigDrum
{
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        OlderAbilities.AddTo(scene);
        SceneObject drum = Shape(colors.Frame, colors.Trim).AddTo(scene, place);
        drum.AddTouchBox(new Vector3(0, 0.4f, 0), new Vector3(2, 0.9f, 1.6f));
        drum.Add<HeardWhenTouched>();
        // Both names must match the part and the spot made in Shape.
        drum.Add<IsPounded>(it => (it.skin, it.drummer) = (drum.Find("Skin")!.Transform, drum.Find("Drummer")!.Transform));
        return drum;
    }

    private static Model Shape(Color body, Color rope) => new("Big drum", make =>
    {
        make.Can(0.95f, 0.55f, default, body, round: 0.06f);
        make.Can(1, 0.1f, new Vector3(0, 0.02f, 0), Bright.White, round: 0.045f);
        make.Can(1, 0.1f, new Vector3(0, 0.46f, 0), Bright.White, round: 0.045f);
        const int ropes = 14;
        for (int i = 0; i < ropes; i++)
        {
            // The rope runs in a zigzag, up by half a step and down by the other half. The last
            // rod ends at step 14, which is step 0 again, so the ring closes.
            make.Rod(On(i, 0.1f), On(i + 0.5f, 0.48f), 0.025f, rope);
            make.Rod(On(i + 0.5f, 0.48f), On(i + 1, 0.1f), 0.025f, rope);
        }

        make.Part("Skin", new Vector3(0, 0.53f, 0), skin => skin.Can(0.86f, 0.05f, default, Bright.Cream, round: 0.02f));
        make.Spot("Drummer", new Vector3(0, 0, 1.25f));
        make.Obstacle(new Vector3(1.9f, 0.5f, 1.9f), default);

        // The position counts in rope steps, not radians: step 3.5 of 14 is a quarter turn and
        // gives (0.97, height, 0). At 0.97 the ropes lie just outside the body of 0.95 and within
        // the hoops of 1.
        static Vector3 On(float at, float height)
        {
            (float sin, float cos) = MathF.SinCos(at * MathF.Tau / ropes);
            return new Vector3(sin * 0.97f, height, cos * 0.97f);
        }
    });
}

/// <summary>A tap sends somebody behind the drum, who pounds it.</summary>
internal sealed class IsPounded : Activity
{
    private const float Radius = 0.2f;
    private const float Reach = 5;
    /// <summary>
    /// A preference, not a limit. Sorting by "farther than this" puts false before true and is
    /// stable, so those within 9 units come first in the order of ForErrand, and the rest follow in
    /// theirs.
    /// </summary>
    private const float Earshot = 9;

    private static readonly BehaviourDescriptor Smash = Can.Do("Smash");
    private static readonly BehaviourDescriptor Totter = Can.Do("PunchRotation");

    [Required] public Transform? skin;
    [Required] public Transform? drummer;

    [Inject]
    private readonly IActorActivityTracker tracker = null!;

    private bool isTaken;

    protected override void OnStart() => GetInChildren<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Call()).AddTo(this);

    private void Call()
    {
        // Before the check, so that a tap is answered even if nobody can come.
        Beat(0.06f);
        // While the drum is taken the right side isn't evaluated, so no second drummer is
        // borrowed.
        if (isTaken || BorrowFirst(Drummers()) is not { } stay)
        {
            return;
        }

        isTaken = true;
        // Tied to the stay and not to the last step of the errand, so the drum becomes free
        // together with the drummer.
        stay.Undo(() => isTaken = false);
        // An actor without a smash yields an empty sequence, so the errand runs out without a
        // blow. The blow on the ground triggers the quake but is filtered out at the end; Ended is
        // what passes, so he isn't let go in the middle of his move.
        stay.FreeAfter(Can.GoTo.GoTo(stay.Actor, drummer!.Position, Radius)
            .SelectMany(_ => Can.TurnTo.Turn(stay.Actor, Transform.Position))
            .SelectMany(_ => Smash.Run<ISmashGroundBehaviour>(stay.Actor).Behaviour?.Once(stay.Actor, Traits.Smashing)
                ?? Observable.Empty<(SmashEmission, Vector3)>())
            .Do(blow =>
            {
                if (blow.Item1 == SmashEmission.SmashedGround)
                {
                    Quake(blow.Item2, stay.Actor);
                }
            })
            .Where(static blow => blow.Item1 == SmashEmission.Ended));
    }

    /// <summary>A hero from the other end of a wide place comes only if nobody is near.</summary>
    private IEnumerable<IActor> Drummers() => CastingService.AllActors
        .Where(static actor => actor.Has(Traits.Humanoid) && actor.Has(Traits.Idle))
        .ForErrand(tracker.LastActiveActor(), Traits.Hero, drummer!.Position)
        .OrderBy(actor => Vector3.Distance(actor.Place(), drummer!.Position) > Earshot);

    /// <summary>
    /// Strength widens the skin sideways and leaves its height alone: 0.06 for a tap, 0.2 for a
    /// smash.
    /// </summary>
    private void Beat(float strength)
    {
        Transform.PlaySound("sfx_drums");
        skin!.PunchScale(new Vector3(strength, 0, strength), 0.5f, vibrato: 8);
    }

    private void Quake(Vector3 place, IActor pounder)
    {
        Beat(0.2f);
        Transform.PlaySound("sfx_land_heavy");
        foreach (IActor actor in CastingService.AllActors)
        {
            // The distance is measured from the blow, not from the drum. Busy actors are left
            // alone, so that the totter doesn't break into what they do.
            if (actor != pounder && actor.Has(Traits.Idle) && Vector3.Distance(actor.Place(), place) < Reach)
            {
                actor.GetActorComponent<SoftBody>()?.Squash(5);
                Totter.Suggest(CastingService, actor).Subscribe().AddTo(this);
            }
        }
    }
}

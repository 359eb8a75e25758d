/*
 * Builds a tall post with a bell and lets a strong hero ring it with a super jump. A tap wobbles
 * the bell and borrows somebody able to leap, who walks to the plate, turns to the front and
 * jumps. The ringing isn't timed: it is set off by the hero's own height, watched from before he
 * sets out. While one hero is on his errand, further taps just wobble the bell.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A bell so high up that only somebody very strong can ring it, with the head. The place needs a hero who can do a super jump.</summary>
public static class HighStriker
{
    private const float Height = 4.5f;
    /// <summary>
    /// With this count the top light sits at 0.7 + 6 * 0.5 = 3.7, below the post's end at 4.5. The
    /// number doesn't follow from Height, so check it if either changes.
    /// </summary>
    private const int Lights = 7;

    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        OlderAbilities.AddTo(scene);
        SceneObject striker = Shape(colors).AddTo(scene, place);
        striker.AddTouchBox(new Vector3(0, Height / 2, 0), new Vector3(1.4f, Height + 1, 0.6f));
        striker.Add<HeardWhenTouched>();
        striker.Add<RingsBell>(it => (it.bell, it.takeOff) = (striker.Find("Bell")!.Transform, striker.Find("Take-off")!.Transform));
        return striker;
    }

    private static Model Shape(RideColors colors) => new("High striker", make =>
    {
        make.Can(0.75f, 0.16f, new Vector3(0, 0, -0.9f), colors.Frame, round: 0.07f);
        make.Can(0.55f, 0.1f, new Vector3(0, 0.12f, -0.9f), colors.Trim, round: 0.05f);
        make.Block(new Vector3(0.62f, Height, 0.14f), new Vector3(0, 0, 0.25f), colors.Frame, round: 0.06f);
        make.Block(new Vector3(1.3f, 0.2f, 0.7f), new Vector3(0, 0, 0.25f), colors.Trim, round: 0.07f);
        for (int i = 0; i < Lights; i++)
        {
            // The lights grow towards the bell, from a radius of 0.11 to about 0.18.
            make.Ball(0.11f + i * 0.012f, new Vector3(0, 0.7f + i * 0.5f, 0.16f), colors.Car(i));
        }

        // A part of its own, so that the punches swing the bell and leave the post still.
        make.Part("Bell", new Vector3(0, Height + 0.1f, -0.1f), bell =>
        {
            bell.Turned([new(0.5f, 0), new(0.42f, 0.12f), new(0.28f, 0.4f), new(0.08f, 0.5f)], default, Bright.Sun, round: 0.05f);
            bell.Ball(0.09f, new Vector3(0, -0.02f, 0), Bright.Toffee);
            bell.Ball(0.07f, new Vector3(0, 0.53f, 0), colors.Trim);
        });
        make.Spot("Take-off", new Vector3(0, 0.2f, -0.9f));
        make.Obstacle(new Vector3(1.3f, 0.4f, 0.7f), new Vector3(0, 0, 0.25f));
    });
}

/// <summary>A tap sends somebody strong to the plate, who leaps up to the bell and comes down with a crash.</summary>
internal sealed class RingsBell : BusyActivity
{
    /// <summary>
    /// Serves twice: how near to the plate counts as there, and how far below the full height of
    /// the jump already rings the bell.
    /// </summary>
    private const float Radius = 0.15f;

    /// <summary>Somebody's head is there when its feet are this much lower.</summary>
    private const float HeadAboveFeet = 2.1f;

    [Required] public Transform? bell;
    [Required] public Transform? takeOff;

    private static readonly BehaviourDescriptor SuperJump = Can.Do("SuperJump");

    private bool isTaken;

    protected override void OnStart() => GetInChildren<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Send()).AddTo(this);

    private void Send()
    {
        // Comes before the search, so the child sees an answer even if no hero is to be had.
        bell!.PunchRotation(new Vector3(0, 0, 8), 0.5f, vibrato: 6);
        Transform.PlaySound("sfx_boing_small");
        // Whoever sits may be fetched as well. The test for a leap behaviour is what the later use
        // of Behaviour without a null check relies on.
        if (isTaken || BorrowFirst(CastingService.AllActors.Where(static actor => actor.HasAny([Traits.Idle, Traits.Sitting])
            && SuperJump.Run<ILeapBehaviour>(actor).Behaviour != null)) is not { } stay)
        {
            return;
        }

        isTaken = true;
        // The flag falls when the stay is undone, so it lasts as long as the hero is borrowed.
        stay.Undo(() => isTaken = false);
        IActor hero = stay.Actor;
        // For a striker standing at height 0 the bell hangs at 4.6, so the jump goes to 4.6 - 2.1
        // = 2.5.
        float height = bell!.Position.Y - HeadAboveFeet;
        // Rings once the base reaches 2.35 in that example. Take(1) keeps further positions above
        // that height from ringing again, and tying it to the stay ends the watch with the errand.
        hero.GetActorComponent<IAnchoringComponent>()!.GetPostionStream("base").Where(place => place.Y >= height - Radius).Take(1)
            .Subscribe(_ => Ring()).AddTo(stay);
        // He looks at a point 5 units from the plate towards negative Z, so his back is to the
        // post when he leaps.
        stay.FreeAfter(Can.GoTo.GoTo(hero, takeOff!.Position, Radius)
            .SelectMany(_ => Can.TurnTo.Turn(hero, takeOff!.Position - Vector3.UnitZ * 5))
            .SelectMany(_ => SuperJump.Run<ILeapBehaviour>(hero).Behaviour!.Activate(height)));
    }

    private void Ring()
    {
        bell!.PlaySound("sfx_bell");
        bell!.PlaySound("sfx_success");
        // A far wider and longer swing than the 8 degrees of a tap, so that a real hit stands out.
        bell!.PunchRotation(new Vector3(0, 0, 38), 1.6f, vibrato: 8);
        Particles.Confetti.Spawn(bell!.Position, Quaternion.Identity);
        Particles.Stars.Spawn(bell!.Position, Quaternion.Identity);
    }
}

/*
 * Writes the motions of a swimmer as poses of a Finned body, which supplies the swimming wave and
 * the fixed head when hanging. Loops pass their running time to that body, so the tail keeps
 * beating; gestures are keyed between fixed stances and go back to the relaxed one. Author fills
 * the table from small builders such as Stroke, Dangle and Nibble, and the base class asks the
 * gesture methods for clips of a given length.
 */
using Bravonauts.Content.Figures;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation.Animals;

/// <summary>All that is asked of figures, the way a swimmer does it: it hovers, darts, leaps, rolls over, and waves with a fin.</summary>
/// <param name="pace">Seconds for a wave through the whole body when it is in no hurry.</param>
public sealed class InWater(Finned body, float pace) : AnimalRepertoire
{
    public override float SecondsToSettle => 0.5f;

    /// <summary>Whatever it does with its fins and face, the tail goes on swimming.</summary>
    public override IReadOnlyList<string> Bearers => [.. base.Bearers, Skeleton.Tail, FourLegs.TailMiddle, FourLegs.TailTip];

    /// <summary>
    /// Last key of the one-shot clips and first key of them too, except the landing, which starts
    /// in a dive. That shared pose lets them follow one another without a jump.
    /// </summary>
    private Pose Relaxed => At(default);

    protected override Dictionary<Motion, Motion> Author()
    {
        // Walking speeds up by shortening the stroke and widening the bend: with a pace of 1, a
        // wave takes 1 second at speed 0, 0.45 at speed 3 and 0.3 at 5.5. Speed 0 still strokes,
        // since a swimmer is not at rest when it stands. Keys that the base class answers itself
        // must stay out of this table, and the three dances must stay in it.
        Dictionary<Motion, Motion> made = new()
        {
            [Idle] = Hover("Hover", 0, 0),
            [Walk] = Blend.Along("walkSpeed", (0, Stroke(pace, 12, 0)), (1, Stroke(pace * 0.8f, 18, 2)), (3, Stroke(pace * 0.45f, 25, 4)),
                (5.5f, Stroke(pace * 0.3f, 30, 6))),
            [Stunts.Flying] = Stroke(pace * 0.6f, 24, 2),
            [Hanging] = Blend.Along("hangingMood", (-1, Dangle("Dangle crossly", pace * 0.4f, 34)), (0, Dangle("Dangle", pace, 14)),
                (1, Dangle("Dangle gladly", pace * 0.6f, 26))),
            [Falling] = Loop("Flounder", 0.4f,
                time => body.Swim(new Stance(Pitch: 24, Roll: 12 * Wave(time)), time, 36).Fins(80 + 30 * Wave(time), 0)),
            [Windblown] = Loop("Drift", 2, time => body.Swim(new Stance(Pitch: 10 * Wave(time), Roll: 26 * Wave(time + 0.2f)), time, 16).Fins(70)),
            [Postures.Sitting] = Hover("Rest", -0.1f, 0),
            [Sleeping] = Loop("Doze", 4,
                time => body.Swim(new Stance(Up: -0.12f + 0.02f * Wave(time), Roll: 14 + 3 * Wave(time), Pitch: 8, Nod: 6), time, 5)
                    .Fins(24 + 4 * Wave(time))),
            [Struggling] = Stroke(pace * 0.3f, 34, 10),
            [BentForward] = Loop("Droop", 2.4f, time => Drooping(time)),
            [LineTricks.Riding] = Dangle("Ride a line", pace * 0.6f, 26),
            [LineTricks.Descending] = Dangle("Descend", pace, 16),
            [Leaps.Jump.Clip] = Leap(0.78f),
            [Leaps.JumpInstantly.Clip] = Leap(0.72f),
            [Leaps.Land.Clip] = Clip.Named("Plunge", 0.6f).Pose(0, At(new Stance(Up: 0.04f, Pitch: 22)))
                .Pose(0.2f, At(new Stance(Up: -0.16f, Pitch: 10)).Fins(86, 0), Ease.OutCubic)
                .Pose(0.6f, At(new Stance(Up: 0.03f, Pitch: -6))).Pose(1, Relaxed).Mark("oof", 0.25f),
            [MusicMaking.Singing] = Loop("Sing", 2,
                time => body.Swim(new Stance(Up: 0.03f * Wave(time), Pitch: -16 + 4 * Wave(time * 2), Tilt: 8 * Wave(time)), time, 12)
                    .Fins(70 + 18 * Wave(time * 2), 10)),
            [MusicMaking.Drums] = Paddle(0.5f),
            [MusicMaking.Keyboard] = Paddle(1),
            [Actions.Sipping] = Nibble(2.6f, [0.25f, 0.5f, 0.75f], null).Looping(),
            [Actions.Eat.Clip] = Nibble(Actions.Eat.Clip.Length, Actions.Eat.Clip.MarksNamed("bite"), "bite"),
            [Actions.Drink.Clip] = Nibble(Actions.Drink.Clip.Length, [0.25f, 0.5f, 0.75f], null),
            [Dances.Bounce.Clip] = Dance(0.09f, 0),
            [Dances.Sway.Clip] = Dance(0.03f, 14),
            [Dances.Twist.Clip] = Dance(0.04f, -22),
        };
        // Habits share three clips by their place in the list: 0, 3 and 6 shiver, 1 and 4 look
        // round, 2 and 5 rock. Reordering the habits therefore changes which one a swimmer shows.
        foreach ((Move fidget, int i) in Fidgets.Habits.Select((fidget, i) => (fidget, i)))
        {
            made[fidget.Clip] = (i % 3) switch { 0 => Shiver(), 1 => LookRound(), _ => Rock() };
        }

        return made;
    }

    protected override Clip Greet(float seconds)
    {
        // Only the right fin is raised; the swing below starts just before the pose is reached and
        // ends just after it is left, so the fin is not seen to stop.
        Pose up = At(new Stance(Up: 0.04f, Roll: 14, Pitch: -8, Tilt: 6)).RightFin(128, 0);
        return Clip.Named("Wave a fin", seconds).Pose(0, Relaxed).Pose(0.24f, up, Ease.OutBack).Pose(0.8f, up).Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(z: 28, cycles: 3, from: 0.2f, to: 0.84f)
            .Bone(FourLegs.TailTip).Swing(x: 12, cycles: 2);
    }

    /// <summary>Out of the water in a bow, and in again.</summary>
    protected override Clip Rejoice(float seconds) => Clip.Named("Leap for joy", seconds)
        .Pose(0, Relaxed)
        .Pose(0.16f, At(new Stance(Up: -0.16f, Ahead: -0.08f, Pitch: -20)).Fins(30, 60), Ease.OutQuad)
        .Pose(0.36f, At(new Stance(Up: 0.46f, Pitch: -52)).Fins(96, 0), Ease.OutQuad)
        .Pose(0.5f, At(new Stance(Up: 0.62f, Ahead: 0.08f, Pitch: 0, Roll: 10)).Fins(110, 0))
        .Pose(0.66f, At(new Stance(Up: 0.3f, Ahead: 0.12f, Pitch: 50)).Fins(60, 30), Ease.InQuad)
        .Pose(0.8f, At(new Stance(Up: -0.14f, Ahead: 0.06f, Pitch: 16)).Fins(80, 10), Ease.OutQuad)
        .Pose(1, Relaxed);

    /// <summary>On its back, slapping with both fins.</summary>
    protected override Clip Laugh(float seconds)
    {
        Pose back = At(new Stance(Up: 0.02f, Roll: 140, Pitch: 4)).Fins(70, 0);
        // Slapping takes time, so a shorter request is stretched: 1 second asked gives 1.8. The
        // swings have opposite signs because the fins mirror each other, and they span the stretch
        // spent on its back.
        return Clip.Named("Roll over", MathF.Max(1.8f, seconds)).Pose(0, Relaxed).Pose(0.26f, back, Ease.InOutQuad).Pose(0.74f, back).Pose(1, Relaxed)
            .Bone(Skeleton.ArmLeft).Swing(z: 34, cycles: 4, from: 0.26f, to: 0.76f)
            .Bone(Skeleton.ArmRight).Swing(z: -34, cycles: 4, from: 0.26f, to: 0.76f);
    }

    /// <summary>
    /// The hold runs between two moments of the same droop, so the head moves a little instead of
    /// freezing.
    /// </summary>
    protected override Clip Despond(float seconds) => Clip.Named("Sink", seconds)
        .Pose(0, Relaxed).Pose(0.34f, Drooping(0), Ease.InOutQuad).Pose(0.8f, Drooping(0.25f)).Pose(1, Relaxed)
        .Bone(Skeleton.Head).Swing(y: 10, cycles: 2, from: 0.3f, to: 0.82f);

    /// <summary>Makes itself round and large.</summary>
    protected override Clip Threaten(float seconds)
    {
        // The scale sits on the root, above the hips, and so swells the whole body at once.
        Pose round = At(new Stance(Ahead: 0.08f, Pitch: 6)).Fins(96, 0).Scale(Skeleton.Root, 1.14f, 1.14f, 0.98f);
        return Clip.Named("Puff up", seconds).Pose(0, Relaxed).Pose(0.14f, At(new Stance(Ahead: -0.1f)).Fins(20))
            .Pose(0.3f, round, Ease.OutBack).Pose(0.82f, round).Pose(1, Relaxed)
            .Bone(Skeleton.Hips).Swing(z: 5, cycles: 6, from: 0.3f, to: 0.82f);
    }

    /// <summary>
    /// The stances move the hips, while the tremble shakes the root above them, so the two add up.
    /// </summary>
    protected override Clip TakeFright(float seconds) => Clip.Named("Dart back", seconds)
        .Pose(0, Relaxed).Pose(0.14f, At(new Stance(Up: 0.16f, Ahead: -0.3f, Pitch: -28)).Fins(110, -20), Ease.OutCubic)
        .Pose(0.8f, At(new Stance(Up: 0.08f, Ahead: -0.26f, Pitch: -12)).Fins(90, -10)).Pose(1, Relaxed)
        .Bone(Skeleton.Root).Bob(x: 0.014f, cycles: 10, from: 0.14f, to: 0.8f);

    /// <summary>
    /// Draws back first, then shoots from 0.18 behind to 0.34 ahead; in a clip of 1 second the dash
    /// ends at 0.4.
    /// </summary>
    protected override Clip Lunge(float seconds) => Clip.Named("Dash", seconds)
        .Pose(0, Relaxed).Pose(0.24f, At(new Stance(Ahead: -0.18f, Pitch: -8)).Fins(80, -10))
        .Pose(0.4f, At(new Stance(Ahead: 0.34f, Pitch: 4)).Fins(14, 70), Ease.OutCubic)
        .Pose(0.62f, At(new Stance(Ahead: 0.28f)).Fins(80, 0)).Pose(1, Relaxed);

    /// <summary>
    /// Never shorter than 0.6 seconds, whatever length is asked.
    /// </summary>
    protected override Clip Nod(float seconds) => Clip.Named("Nod", MathF.Max(0.6f, seconds))
        .Pose(0, Relaxed).Pose(0.3f, At(new Stance(Pitch: 14))).Pose(0.6f, At(new Stance(Pitch: -10))).Pose(1, Relaxed);

    /// <summary>
    /// A reach of 0 takes the wave out of chest and tail, leaving only the stance and the fins.
    /// </summary>
    private Pose At(Stance stance) => body.Swim(stance, 0, 0);

    /// <summary>
    /// Serves both the droop loop and the keys of Despond, so a change here alters both.
    /// </summary>
    private Pose Drooping(float time) => body.Swim(new Stance(Up: -0.15f, Pitch: 18, Nod: 6 + 2 * Wave(time)), time, 4).Fins(10, 10);

    /// <summary>
    /// One loop lasts three paces and holds two tail waves and three fin beats. The factors on time
    /// must stay whole numbers, or the end would not meet the start. The left fin runs a tenth of a
    /// beat apart from the right.
    /// </summary>
    private Clip Hover(string name, float up, float pitch) => Loop(name, pace * 3, time => body
        .Swim(new Stance(Up: up + 0.03f * Wave(time), Pitch: pitch + 2.5f * Wave(time + 0.2f), Roll: 3 * Wave(time + 0.4f)), time * 2, 11)
        .RightFin(52 + 15 * Wave(time * 3), 24).LeftFin(52 + 15 * Wave(time * 3 + 0.1f), 24), poses: 48);

    /// <summary>
    /// The reach also lays the fins back: 12 gives 42 degrees, 30 gives 60. The dive is how far the
    /// body pitches up and down with each wave.
    /// </summary>
    private Clip Stroke(float seconds, float reach, float dive) => Loop("Swim", seconds, time => body
        .Swim(new Stance(Up: 0.02f * Wave(time), Pitch: dive * Wave(time + 0.2f)), time, reach).Fins(46 + 12 * Wave(time), 30 + reach));

    /// <summary>
    /// The body is shifted so that the top of the head stays put; pitch and roll therefore swing
    /// the tail below the grip, not the head.
    /// </summary>
    private Clip Dangle(string name, float seconds, float reach) => Loop(name, seconds, time => body
        .Hang(new Stance(Pitch: -38, Roll: 5 * Wave(time)), time, reach).Fins(60 + reach * Wave(time), 10));

    /// <summary>
    /// Arches, stretches out and dives, but rises by only 0.06. Unlike eating and drinking, its
    /// length comes from the caller's number, not from the clip it replaces.
    /// </summary>
    private Clip Leap(float seconds) => Clip.Named("Leap", seconds)
        .Pose(0, Relaxed).Pose(0.16f, At(new Stance(Pitch: -36)).Fins(30, 60)).Pose(0.46f, At(new Stance(Up: 0.06f)).Fins(100, 0))
        .Pose(0.74f, At(new Stance(Pitch: 34)).Fins(40, 40)).Pose(1, Relaxed);

    /// <summary>
    /// Takes rounds per second: 0.5 makes a loop of 2 seconds. The fins beat in opposition, one at
    /// 100 degrees when the other is at 20.
    /// </summary>
    private Clip Paddle(float rounds) => Loop("Play with fins", 1 / rounds, time => body
        .Swim(new Stance(Pitch: 6 * Wave(time * 2)), time, 12).RightFin(60 + 40 * Wave(time), -20).LeftFin(60 - 40 * Wave(time), -20));

    /// <summary>
    /// Bites are fractions of the clip, in rising order and more than 0.07 apart, or the drawing
    /// back for one would fall before the bite ahead of it.
    /// </summary>
    private Clip Nibble(float seconds, IEnumerable<float> bites, string? mark)
    {
        Clip clip = Clip.Named("Nibble", seconds).Pose(0, Relaxed);
        foreach (float bite in bites)
        {
            // For a bite at 0.25 it draws back at 0.18 and snaps forward at 0.25. The result is
            // dropped, so this relies on the clip being changed in place.
            clip.Pose(bite - 0.07f, At(new Stance(Ahead: -0.05f, Pitch: -8))).Pose(bite, At(new Stance(Ahead: 0.07f, Pitch: 12)), Ease.OutQuad);
            if (mark != null)
            {
                // Eating takes its bites from the upright clip's marks and its length too, so
                // these marks fall at the same moments.
                clip.Mark(mark, bite);
            }
        }

        return clip.Pose(1, Relaxed);
    }

    /// <summary>
    /// The tail tip starts and stops later than the hips, so the shiver seems to run backwards
    /// through the body.
    /// </summary>
    private Clip Shiver() => Clip.Named("Shiver", 1.2f).Pose(0, Relaxed).Pose(0.5f, At(new Stance(Up: 0.04f)).Fins(80, 0)).Pose(1, Relaxed)
        .Bone(Skeleton.Hips).Swing(z: 11, cycles: 5, from: 0.1f, to: 0.8f)
        .Bone(FourLegs.TailTip).Swing(y: 24, cycles: 5, from: 0.2f, to: 0.95f);

    /// <summary>
    /// Each side is keyed twice to hold the look: about half a second to one side, then 0.29 to the
    /// other.
    /// </summary>
    private Clip LookRound() =>
        Clip.Named("Look round", 2.4f).Pose(0, Relaxed).Pose(0.25f, At(new Stance(Turn: 26, Roll: -6)))
            .Pose(0.45f, At(new Stance(Turn: 26, Roll: -6))).Pose(0.7f, At(new Stance(Turn: -22, Roll: 6)))
            .Pose(0.82f, At(new Stance(Turn: -22, Roll: 6))).Pose(1, Relaxed);

    /// <summary>
    /// Rolls 26 degrees each way, then only 10, so that it dies away.
    /// </summary>
    private Clip Rock() => Clip.Named("Rock", 2).Pose(0, Relaxed).Pose(0.25f, At(new Stance(Roll: 26)).Fins(76))
        .Pose(0.55f, At(new Stance(Roll: -26)).Fins(76)).Pose(0.8f, At(new Stance(Roll: 10))).Pose(1, Relaxed);

    /// <summary>
    /// Body waves take two beats and the sway four, so the whole figure repeats every four beats.
    /// The sign of sway reaches only the turn: at 14 turn and roll go together, at -22 they oppose
    /// each other, which makes the twist.
    /// </summary>
    private Clip Dance(float bounce, float sway) => Dances.InTime("Dance in the water", beat => body
        .Swim(new Stance(Up: bounce * Wave(beat / 2), Pitch: 8 * Wave(beat), Roll: MathF.Abs(sway) * Wave(beat / 4),
            Turn: sway * Wave(beat / 4)), beat / 2, 20)
        .Fins(70 + 34 * Wave(beat), 0));
}

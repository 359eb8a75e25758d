/*
 * Gives birds their own version of the motions made for upright figures. Author maps each upright
 * motion to a clip or blend, and the protected overrides make gestures of a requested length.
 * Poses come from the Winged helpers: Perch for a bird on its feet, Fly and Hang for one off them,
 * with the wings then laid on by Fold, Spread or Flap. Nearly all of it is static, since the one
 * thing that differs from bird to bird is the length of a wing stroke, which sets the pace of the
 * flying loops.
 */
using Bravonauts.Content.Figures;
using static Bravonauts.Content.Animation.Animals.Winged;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation.Animals;

/// <summary>
/// All that is asked of figures, the way a bird does it: it hops, pecks, preens and sings, and whoever is in a hurry takes to its wings.
/// </summary>
/// <param name="beat">Seconds for a stroke of the wings: the smaller the bird, the shorter.</param>
public sealed class OnWings(float beat) : AnimalRepertoire
{
    /// <summary>
    /// Shared by all birds. Each one-off clip here ends in it, so a change shifts the end of them
    /// all, and PerchAbout has to stay near it for a smooth return.
    /// </summary>
    private static readonly Pose Relaxed = Perch(default);
    /// <summary>
    /// The dip before a take-off or a large gesture, and the give of the legs on landing.
    /// </summary>
    private static readonly Pose Ducked = Perch(new Stance(Up: -0.1f, Pitch: 12, Nod: 8)).Fold(6);
    /// <summary>
    /// Beak at the ground, for Peck and Sip. The tail turns up against the steep tilt of the body.
    /// </summary>
    private static readonly Pose AtTheGround = Perch(new Stance(Up: -0.07f, Ahead: 0.02f, Pitch: 62, Nod: 44)).Fold(4).Turn(Skeleton.Tail, 16);

    public override float SecondsToSettle => 0.25f;

    /// <summary>
    /// Falling and tugging take their length from beat. Tug lasts two beats and runs Flap at twice
    /// the time, so a stroke still takes one beat; being blown about has a fixed 0.9 seconds for
    /// two strokes, whatever the bird.
    /// </summary>
    protected override Dictionary<Motion, Motion> Author()
    {
        Dictionary<Motion, Motion> made = new()
        {
            [Idle] = PerchAbout(),
            [Walk] = Hurry(),
            [Hanging] = Dangle(),
            [Falling] = Loop("Flutter down", beat, time => Fly(new Stance(Pitch: -30, Nod: 6, Roll: 4 * Wave(time))).Flap(time, 58, 20)),
            [Stunts.Flying] = FlapAndGlide(),
            [Windblown] = Loop("Blown about", 0.9f, time => Fly(new Stance(Pitch: -20, Roll: 22 * Wave(time), Nod: -6)).Flap(time * 2, 50)),
            [Postures.Sitting] = PerchAbout(),
            [Sleeping] = Loop("Roost", 3.2f,
                time => Perch(new Stance(Up: -0.13f + 0.008f * Wave(time), Pitch: 14, Nod: 22 + 2 * Wave(time), Tilt: 18))
                    .Fold(5 + 2 * Wave(time)).Stretch(Skeleton.Root, 0.97f + 0.012f * Wave(time))),
            [Struggling] = Loop("Tug", beat * 2, time => Perch(new Stance(Up: -0.03f, Ahead: -0.05f, Pitch: 26, Nod: 10)).Flap(time * 2, 40, 20)),
            [BentForward] = Loop("Ruffle", 2.4f, time => Drooping(Wave(time))),
            [LineTricks.Riding] = FlapAndGlide(),
            [LineTricks.Descending] = Loop("Glide down", 2, time => Gliding(Wave(time))),
            [Leaps.Jump.Clip] = Leap(0.78f, isFromGround: true),
            [Leaps.JumpInstantly.Clip] = Leap(0.72f, isFromGround: false),
            [Leaps.Land.Clip] = Alight(),
            [Fidgets.ShakeOff.Clip] = FluffUp(Fidgets.ShakeOff.Clip.Length),
            [MusicMaking.Keyboard] =
                Loop("Peck keys", 2, time =>
                    Perch(new Stance(Pitch: 20 + 16 * MathF.Abs(Wave(time * 2)), Nod: 20 + 16 * MathF.Abs(Wave(time * 2)),
                        Look: 20 * Wave(time))).Fold(10)),
            [MusicMaking.Drums] = Loop("Drum with wings", 1,
                time => Perch(new Stance(Nod: 8 * Wave(time * 2))).RightWing(-20 + 34 * Wave(time * 2))
                    .LeftWing(-20 - 34 * Wave(time * 2))),
            [MusicMaking.Singing] = Loop("Sing", 2,
                time => Perch(new Stance(Up: 0.02f * Wave(time * 4), Pitch: -8, Nod: -18 + 6 * Wave(time * 4), Tilt: 12 * Wave(time)))
                    .Fold(10 + 8 * Wave(time * 4)).Turn(Skeleton.Tail, 14 * Wave(time * 4))),
            [MusicMaking.SingNote.Clip] = SingNote(MusicMaking.SingNote.Clip.Length),
            [Actions.Sipping] = Sip(2.6f).Looping(),
            [Actions.Eat.Clip] = Eat(Actions.Eat.Clip),
            [Actions.Drink.Clip] = Sip(Actions.Drink.Clip.Length),
            [Actions.Savour.Clip] = FluffUp(1.4f),
            [Actions.WakeUp.Clip] = StretchWings(1.8f),
            [Dances.Bounce.Clip] = Dance(0.07f, 0),
            [Dances.Sway.Clip] = Dance(0.02f, 14),
            [Dances.Twist.Clip] = Dance(0.03f, -20),
        };
        // Deals out pecking, preening, fluffing and stretching by position, beginning again at the
        // fifth habit. The order of Habits decides which fidget becomes which.
        foreach ((Move fidget, int i) in Fidgets.Habits.Select((fidget, i) => (fidget, i)))
        {
            made[fidget.Clip] = (i % 4) switch { 0 => Peck(2.2f), 1 => Preen(), 2 => FluffUp(1.6f), _ => StretchWings(2.2f) };
        }

        return made;
    }

    protected override Clip Greet(float seconds)
    {
        // Only the right wing opens; the forearm swings 0.04 of the clip after the arm, so that
        // the wave travels outwards.
        Pose up = Perch(new Stance(Roll: 6, Tilt: 12, Nod: -6)).RightWing(26);
        return Clip.Named("Wave a wing", seconds).Pose(0, Relaxed).Pose(0.12f, Ducked).Pose(0.28f, up, Ease.OutBack).Pose(0.8f, up).Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(z: 24, cycles: 3, from: 0.24f, to: 0.84f)
            .Bone(Skeleton.ForearmRight).Swing(z: 26, cycles: 3, from: 0.28f, to: 0.88f);
    }

    /// <summary>Flutters up twice, higher the second time.</summary>
    protected override Clip Rejoice(float seconds)
    {
        Clip clip = Clip.Named("Flutter up", seconds).Pose(0, Relaxed);
        // Two flights starting at 0.08 and 0.5. Each takes 0.3 of the clip, so the first is over
        // at 0.38 and the second at 0.8, before the closing dip at 0.9. Starts closer together
        // than 0.3 would mix up the keys.
        foreach ((float at, float height) in ((float, float)[])[(0.08f, 0.24f), (0.5f, 0.4f)])
        {
            // The wings go 60, -30, 55, -10, two strokes for each flight, while the body climbs to
            // 0.6 of the height, holds the top and sinks to half.
            clip.Pose(at, Ducked, Ease.InQuad)
                .Pose(at + 0.08f, Aloft(height * 0.6f, 60)).Pose(at + 0.15f, Aloft(height, -30)).Pose(at + 0.22f, Aloft(height, 55))
                .Pose(at + 0.3f, Aloft(height * 0.5f, -10));
        }

        return clip.Pose(0.9f, Ducked).Pose(1, Relaxed);

        // The second angle goes against the first at 0.3 of its size: wings at 60 get -18, as if
        // the air held the outer part back.
        static Pose Aloft(float height, float wings) => Fly(new Stance(Up: height, Pitch: -32, Nod: -10)).Spread(wings, wings * -0.3f);
    }

    /// <summary>
    /// The swings of the two wings have opposite signs, because the right is the mirror of the
    /// left. They keep time with the head, six jerks in all.
    /// </summary>
    protected override Clip Laugh(float seconds) => Clip.Named("Cackle", seconds)
        .Pose(0, Relaxed).Pose(0.16f, Perch(new Stance(Pitch: -16, Nod: -18)).Fold(26))
        .Pose(0.82f, Perch(new Stance(Pitch: -16, Nod: -14)).Fold(26)).Pose(1, Relaxed)
        .Bone(Skeleton.Head).Swing(x: 9, cycles: 6, from: 0.14f, to: 0.86f)
        .Bone(Skeleton.ArmLeft).Swing(z: 12, cycles: 6, from: 0.14f, to: 0.86f)
        .Bone(Skeleton.ArmRight).Swing(z: -12, cycles: 6, from: 0.14f, to: 0.86f);

    /// <summary>
    /// Sinks slowly until 0.3, then shakes its head while Drooping drifts from 0 to 0.4.
    /// </summary>
    protected override Clip Despond(float seconds) => Clip.Named("Hang its head", seconds)
        .Pose(0, Relaxed).Pose(0.3f, Drooping(0), Ease.InOutQuad).Pose(0.8f, Drooping(0.4f)).Pose(1, Relaxed)
        .Bone(Skeleton.Head).Swing(y: 16, cycles: 2, from: 0.3f, to: 0.82f);

    /// <summary>Makes itself as wide as it can.</summary>
    protected override Clip Threaten(float seconds)
    {
        // The body leans forward at 26 degrees with both wings and the tail spread, and this one
        // pose is held from 0.28 to 0.82 while just the head jabs.
        Pose wide = Perch(new Stance(Up: -0.02f, Pitch: 26, Nod: 4)).Spread(24, 14, -10, 16).Turn(Skeleton.Tail, -30);
        return Clip.Named("Spread its wings", seconds).Pose(0, Relaxed).Pose(0.12f, Ducked).Pose(0.28f, wide, Ease.OutBack)
            .Pose(0.82f, wide).Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(x: 8, cycles: 5, from: 0.28f, to: 0.82f);
    }

    protected override Clip TakeFright(float seconds)
    {
        // A quick duck, six keys in the air, then down again.
        Clip clip = Clip.Named("Start up", seconds).Pose(0, Relaxed).Pose(0.07f, Ducked);
        for (int i = 0; i < 6; i++)
        {
            // Keys from 0.16 to 0.66, a tenth apart. Even ones have the wings at 56 and roll to
            // one side, odd ones have them at -26 and roll to the other, which makes three
            // strokes. The last must stay before the landing key at 0.8.
            clip.Pose(0.16f + i * 0.1f,
                Fly(new Stance(Up: 0.3f + 0.04f * (i % 2), Pitch: -34, Nod: -6, Roll: i % 2 == 0 ? 6 : -6)).Spread(i % 2 == 0 ? 56 : -26));
        }

        return clip.Pose(0.8f, Ducked).Pose(1, Relaxed);
    }

    /// <summary>
    /// Draws back 0.04 first, then thrusts 0.12 forward in 0.14 of the clip. The feet stay where
    /// they are, so there is no way to go back afterwards.
    /// </summary>
    protected override Clip Lunge(float seconds) => Clip.Named("Snap", seconds)
        .Pose(0, Relaxed).Pose(0.2f, Perch(new Stance(Up: -0.04f, Ahead: -0.04f, Pitch: -10, Nod: -10)).Fold(20))
        .Pose(0.34f, Perch(new Stance(Ahead: 0.12f, Pitch: 44, Nod: 8)).Fold(46), Ease.OutQuad).Pose(0.6f, Ducked).Pose(1, Relaxed);

    /// <summary>
    /// No shorter than 0.6 seconds, because three dips and rises of the whole body would otherwise
    /// blur. The second dip is the shallower.
    /// </summary>
    protected override Clip Nod(float seconds) => Clip.Named("Bob", MathF.Max(0.6f, seconds))
        .Pose(0, Relaxed).Pose(0.25f, Perch(new Stance(Up: -0.05f, Pitch: 14, Nod: 12)))
        .Pose(0.45f, Perch(new Stance(Up: 0.01f, Pitch: -6, Nod: -8)))
        .Pose(0.65f, Perch(new Stance(Up: -0.04f, Pitch: 10, Nod: 8))).Pose(1, Relaxed);

    /// <summary>
    /// Takes a running wave for the BentForward loop and fixed values in Despond; at 0.4 the nod is
    /// 22.8 and the tilt 2.
    /// </summary>
    private static Pose Drooping(float wave) =>
        Perch(new Stance(Up: -0.07f, Pitch: 18, Nod: 22 + 2 * wave, Tilt: 5 * wave)).Fold(14).Turn(Skeleton.Tail, -16);

    /// <summary>
    /// One wave from -1 to 1 moves height, roll and tail together, as in a lazy turn. At 0 it is a
    /// level glide, which Leap uses as a single pose.
    /// </summary>
    private static Pose Gliding(float wave) =>
        Fly(new Stance(Up: 0.03f * wave, Pitch: 2 * wave, Roll: 9 * wave, Nod: -2, Tilt: 5 * wave)).Spread(10 + 2 * wave, 9, 10)
            .Turn(Skeleton.Tail, -4, 8 * wave);

    /// <summary>Looks here and there with sudden turns of its head, and flicks its tail.</summary>
    private static Clip PerchAbout() => Loop("Perch", 4.8f, time => Perch(new Stance(
            Up: 0.006f * Wave(time * 4), Nod: 3 * Sudden(time * 2), Look: 11 * Sudden(time + 0.1f), Tilt: 12 * Sudden(time * 2 + 0.3f)))
        .Fold(2 * Wave(time * 4))
        .Turn(Skeleton.Tail, 20 * MathF.Max(0, Wave(time * 3) * 5 - 4)), poses: 48);

    /// <summary>Rests at both ends and changes over quickly.</summary>
    private static float Sudden(float rounds) => MathF.Tanh(4 * Wave(rounds)) / MathF.Tanh(4);

    /// <summary>Hops with both feet; who must go faster than that flies close above the ground.</summary>
    private Blend Hurry()
    {
        // Each hop is given the speed of its key, so that the feet match the ground. Between 2.2
        // and 3.4 the blend passes from hopping to flying, and from lengths set here to that of
        // the bird's own stroke.
        return Blend.Along("walkSpeed",
            (0, Hop("Hop on the spot", 0, 0.5f, 0)),
            (1, Hop("Hop", 1, 0.42f, 4)),
            (2.2f, Hop("Hop in a hurry", 2.2f, 0.36f, 26)),
            (3.4f, Loop("Fly low", beat, time => Fly(new Stance(Up: 0.26f - 0.03f * Wave(time + 0.25f), Pitch: -6, Nod: -2)).Flap(time, 46, 12))));

        static Clip Hop(string name, float speed, float seconds, float open)
        {
            // The share of a hop spent on the ground; gait, air and push must all use the same
            // value, or the body would rise while the feet are still down.
            const float contact = 0.42f;
            // Bounce is zero because the rise and fall of the body are worked out below.
            var gait = new Gait(name, speed, seconds, contact, Lift: 0.11f, Bounce: 0);
            return Loop(name, seconds, time =>
            {
                // An arch over the airborne part: 0 at 0.42, 1 at 0.71, 0 at the end. On the
                // ground the sine is negative or zero, and Max keeps it at 0.
                float air = MathF.Max(0, MathF.Sin((time - contact) / (1 - contact) * MathF.PI));
                // The matching arch for the ground part, with its peak at 0.21. So air and push
                // are never above zero at the same time.
                float push = time < contact ? MathF.Sin(time / contact * MathF.PI) : 0;
                // The body sinks 0.07 in the push and rises 0.15 in the air. Both feet get the
                // same moment of the gait, which makes it a hop and not a step, and their pitch is
                // cleared to keep the soles level.
                return Perch(new Stance(Up: 0.15f * air - 0.07f * push, Pitch: 10 * push - 4 * air,
                    Nod: 4 * push - 4 * air)
                {
                    HindLeft = gait.Foot(time) with { Pitch = 0 },
                    HindRight = gait.Foot(time) with { Pitch = 0 }
                })
                    .Fold(open * (0.3f + air)).Turn(Skeleton.Tail, 14 * push - 14 * air);
            }, poses: 16);
        }
    }

    /// <summary>Four strokes, then a rest on stretched wings.</summary>
    private Clip FlapAndGlide()
    {
        // The loop's length and its number of poses are reckoned from these two counts, so either
        // can be changed without altering the time a stroke takes.
        const int strokes = 4;
        const int rests = 4;
        return Loop("Flap and glide", beat * (strokes + rests), time =>
        {
            // Turns the loop's time into strokes, from 0 to 8: flapping up to 4, gliding after
            // that.
            float stroke = time * (strokes + rests);
            // How much of the flapping shows. It grows over the first half stroke and fades over
            // the last: 0.5 at stroke 0.25, 1 at 2, 0.5 at 3.75. Past 4 the second term is
            // negative and Clamp makes it 0.
            float share = Math.Clamp(MathF.Min(stroke / 0.5f, (strokes - stroke) / 0.5f), 0, 1);
            // Half a sine over the glide: 0 at stroke 4, 1 at 6, 0 again at 8.
            float rest = stroke < strokes ? 0 : MathF.Sin((stroke - strokes) / rests * MathF.PI);
            // Share and rest are both 0 at strokes 0, 4 and 8, so flapping, glide and the loop's
            // ends join in one level pose. The body sinks as the wings go up and rises as they
            // press down.
            return Fly(new Stance(Up: -0.04f * share * Wave(stroke + 0.25f) - 0.05f * rest, Pitch: -8 * share + 5 * rest,
                Roll: 7 * rest, Nod: -2, Tilt: 4 * rest))
                .Spread(10 + share * 44 * Wave(stroke + 0.25f), 9 - share * 34 * Wave(stroke), 8, share * 10 * Wave(stroke))
                .Turn(Skeleton.Tail, -6 * share, 8 * rest);
        }, poses: (strokes + rests) * 8);
    }

    private Blend Dangle()
    {
        // Cross and glad birds flutter in time with their own stroke, lasting two and three beats;
        // in between the wings hang nearly still at a slow 1.9 seconds.
        return Blend.Along("hangingMood", (-1, Flutter("Dangle crossly", beat * 2, 50, 14)), (0, Flutter("Dangle", 1.9f, 12, -34)),
            (1, Flutter("Dangle gladly", beat * 3, 36, 12)));

        static Clip Flutter(string name, float seconds, float reach, float up) => Loop(name, seconds,
            time => Hang(new Stance(Pitch: -52, Roll: 4 * Wave(time), Nod: -4, Tilt: -3 * Wave(time)))
            .Flap(time, reach, up)
            .LeftLeg(forward: 20 + 24 * Wave(time), knee: 20).RightLeg(forward: 20 - 24 * Wave(time), knee: 20));
    }

    /// <summary>Game code carries it through the air.</summary>
    private static Clip Leap(float seconds, bool isFromGround)
    {
        // Wings high for the first stroke; the height given here is slight because the jump itself
        // comes from elsewhere.
        Pose up = Fly(new Stance(Up: 0.05f, Pitch: -34, Nod: -8)).Spread(62, -20);
        Clip clip = Clip.Named("Take wing", seconds);
        // The crouch is left out when the jump does not start from the ground. Wings go up, down
        // and up, then glide, brake and fold, so that the strokes are over before the feet touch.
        return (isFromGround ? clip.Pose(0, Relaxed).Pose(0.12f, Ducked, Ease.OutQuad).Pose(0.24f, up) : clip.Pose(0, up))
            .Pose(0.36f, Fly(new Stance(Up: 0.08f, Pitch: -16)).Spread(-30, 16))
            .Pose(0.5f, Fly(new Stance(Up: 0.08f, Pitch: -10)).Spread(44, -14)).Pose(0.62f, Gliding(0))
            .Pose(0.76f, Braking).Pose(0.88f, Ducked).Pose(1, Relaxed);
    }

    /// <summary>Upright against the air, the feet ahead.</summary>
    private static Pose Braking =>
        Fly(new Stance(Up: 0.04f, Pitch: -48, Nod: 8)).Legs(forward: 24, knee: 4).Spread(40, 14, -14, -20).Turn(Skeleton.Tail, -40);

    /// <summary>
    /// Opens with Braking, the pose Leap shows before it lands, so the two fit together. The wings
    /// are still half open at the impact and fold afterwards; "oof" comes at 0.15 seconds, soon
    /// after the squash at 0.16 of the clip.
    /// </summary>
    private static Clip Alight() => Clip.Named("Alight", 0.6f)
        .Pose(0, Braking).Pose(0.16f, Ducked.Spread(30, 10), Ease.OutCubic)
        .Pose(0.5f, Perch(new Stance(Up: 0.01f, Nod: -6)).Fold(30)).Pose(1, Relaxed)
        .Mark("oof", 0.25f);

    private static Clip Peck(float seconds)
    {
        Pose look = Perch(new Stance(Up: -0.05f, Pitch: 36, Nod: 18, Tilt: 10));
        // Three pecks, at 0.24, 0.4 and 0.68, with a pause to look around before the third. Each
        // takes 0.08 of the clip and speeds up on the way down, then a raised head as if
        // swallowing.
        return Clip.Named("Peck", seconds).Pose(0, Relaxed).Pose(0.16f, look).Pose(0.24f, AtTheGround, Ease.InQuad).Pose(0.32f, look)
            .Pose(0.4f, AtTheGround, Ease.InQuad).Pose(0.48f, look)
            .Pose(0.6f, look).Pose(0.68f, AtTheGround, Ease.InQuad).Pose(0.8f, Perch(new Stance(Pitch: -6, Nod: -14))).Pose(1, Relaxed);
    }

    /// <summary>Combs the feathers under a lifted wing.</summary>
    private static Clip Preen()
    {
        // The head turns 46 to the side and lifts only the right wing, then nibbles with small
        // quick swings.
        Pose under = Perch(new Stance(Pitch: 6, Nod: 26, Look: 46, Tilt: -16)).RightWingFolded(44);
        return Clip.Named("Preen", 2.6f).Pose(0, Relaxed).Pose(0.2f, under, Ease.InOutQuad).Pose(0.8f, under).Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(x: 7, cycles: 7, from: 0.2f, to: 0.8f);
    }

    private static Clip FluffUp(float seconds)
    {
        // The neck shrinks by about what the chest grows, 1.08 times 0.93 being 1.004, so that a
        // head hanging on both keeps its size while the breast swells.
        Pose round = Perch(new Stance(Up: -0.04f, Pitch: 4)).Fold(26).Scale(Skeleton.Chest, 1.08f, 1.08f, 1.02f)
            .Scale(Skeleton.Neck, 0.93f, 0.93f, 0.98f);
        // Head, hips and tail begin at 0.12, 0.16 and 0.24, so the shaking runs from front to
        // back.
        return Clip.Named("Fluff up", seconds).Pose(0, Relaxed).Pose(0.2f, round).Pose(0.75f, round).Pose(1, Relaxed)
            .Bone(Skeleton.Hips).Swing(z: 10, cycles: 6, from: 0.16f, to: 0.8f)
            .Bone(Skeleton.Head).Swing(z: 14, cycles: 6, from: 0.12f, to: 0.76f)
            .Bone(Skeleton.Tail).Swing(y: 24, cycles: 6, from: 0.24f, to: 0.9f);
    }

    /// <summary>
    /// The wings go on from 46 to 52 between the two middle keys, so the stretch keeps growing
    /// instead of standing still.
    /// </summary>
    private static Clip StretchWings(float seconds) => Clip.Named("Stretch its wings", seconds)
        .Pose(0, Relaxed).Pose(0.26f, Perch(new Stance(Up: 0.01f, Pitch: 12, Nod: -12)).Spread(46, 10), Ease.InOutQuad)
        .Pose(0.5f, Perch(new Stance(Up: 0.01f, Pitch: 12, Nod: -14)).Spread(52, 14)).Pose(0.74f, Ducked).Pose(1, Relaxed);

    private static Clip Eat(Clip upright)
    {
        // Takes over length and bite marks of the upright clip, so that both bite at the same
        // moments.
        Clip clip = Clip.Named("Eat", upright.Length).Pose(0, Relaxed);
        foreach (float bite in upright.MarksNamed("bite"))
        {
            // The head is thrown back 0.07 before a bite, so marks must lie after 0.07 and further
            // than that from one another for the keys to stay in order.
            clip.Pose(bite - 0.07f, Perch(new Stance(Pitch: -8, Nod: -16)))
                .Pose(bite, Perch(new Stance(Up: -0.03f, Pitch: 16, Nod: 20)), Ease.OutQuad).Mark("bite", bite);
        }

        return clip.Pose(1, Relaxed);
    }

    /// <summary>Dips its beak, and lets it run down with its head laid back.</summary>
    private static Clip Sip(float seconds)
    {
        // Two rounds of dipping and tipping back. Relaxed stands at both ends, so that the clip
        // can also be looped for sipping.
        Pose back = Perch(new Stance(Pitch: -10, Nod: -32));
        return Clip.Named("Sip", seconds).Pose(0, Relaxed).Pose(0.14f, AtTheGround).Pose(0.24f, AtTheGround).Pose(0.36f, back)
            .Pose(0.5f, back).Pose(0.62f, AtTheGround).Pose(0.72f, AtTheGround).Pose(0.84f, back).Pose(1, Relaxed);
    }

    /// <summary>The beak up, the breast out, and the whole bird trembles with it.</summary>
    private static Clip SingNote(float seconds)
    {
        // As in FluffUp the neck makes up for the chest: 1.12 times 0.9 is 1.008, which keeps the
        // head from growing with the breast.
        Pose loud = Perch(new Stance(Up: 0.03f, Pitch: -14, Nod: -24)).Fold(24).Scale(Skeleton.Chest, 1.12f, 1.12f, 1.08f)
            .Scale(Skeleton.Neck, 0.9f, 0.9f, 0.93f).Turn(Skeleton.Tail, 20);
        // Ducks to draw breath, then holds the note from 0.24 to 0.74; head and wings tremble
        // together, six times, while it lasts.
        return Clip.Named("Sing a note", seconds).Pose(0, Relaxed).Pose(0.1f, Ducked).Pose(0.24f, loud, Ease.OutBack)
            .Pose(0.74f, loud).Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(x: 5, cycles: 6, from: 0.22f, to: 0.78f)
            .Bone(Skeleton.ArmLeft).Swing(z: 8, cycles: 6, from: 0.22f, to: 0.78f)
            .Bone(Skeleton.ArmRight).Swing(z: -8, cycles: 6, from: 0.22f, to: 0.78f);
    }

    /// <summary>
    /// Wings open and close once a beat, between 2 and 42, the body sways once in four. Roll takes
    /// the size of sway and turn its sign, so Twist at -20 turns against its roll and Sway at 14
    /// with it.
    /// </summary>
    private static Clip Dance(float bounce, float sway) => Dances.InTime("Dance on two claws", beat => Perch(new Stance(
            Up: -0.04f + bounce * MathF.Abs(Wave(beat / 2)), Side: sway * 0.002f * Wave(beat / 4), Pitch: 6 * Wave(beat),
            Roll: MathF.Abs(sway) * 0.6f * Wave(beat / 4), Turn: sway * Wave(beat / 4), Nod: 10 * Wave(beat), Tilt: 12 * Wave(beat / 4)))
        .Fold(22 + 20 * Wave(beat)).Turn(Skeleton.Tail, 0, 24 * Wave(beat / 2)));
}

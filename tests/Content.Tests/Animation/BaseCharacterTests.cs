/*
 * Plays the shared moves on a bare doll and checks what its bones do and what it reports. Figure
 * builds the doll anew for a test, with skeleton, animator and AnimatorComponent. A test then
 * either asks through TriggerAnimation and listens to the reports, or sets triggers and parameters
 * on the animator itself and looks at the bones. Stage.Step and Stage.Run let the time pass in
 * between, so a trigger shows its effect only after one of them. Moves and body plans reach the
 * theories by name and are looked up again inside.
 */
using Bravonauts.Behaviours;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Content.Tests.Animation;

public sealed class BaseCharacterTests : StageTest
{
    /// <summary>
    /// Names instead of moves, because xUnit can show and serialise a string as a case of its own.
    /// The tests find the move again with Single, which throws when two clips have the same name.
    /// </summary>
    public static TheoryData<string> MoveNames => [.. BaseCharacter.Moves.Concat(Leaps.All).Select(move => move.Clip.Name)];

    [Theory]
    [MemberData(nameof(MoveNames))]
    public void A_figure_does_what_it_is_asked_to_its_end_and_again(string name)
    {
        Move move = BaseCharacter.Moves.Concat(Leaps.All).Single(move => move.Clip.Name == name);
        Animator animator = Figure(out _);
        // The animator sits on the child called Model and the component on its parent, hence the
        // way up.
        IAnimatorComponent actor = animator.GetInParents<IAnimatorComponent>()!;

        // Each end leaves the stop trigger set: it must not cut the next run short.
        for (int run = 0; run < 2; run++)
        {
            List<AnimationDataVo> reports = [];
            bool hasEnded = false;
            using IDisposable playing = actor.TriggerAnimation(move.Trigger).Subscribe(reports.Add, _ => hasEnded = true);
            // One step has to be enough for the first report, and just one report may stand at
            // time 0.
            Stage.Step();
            Assert.Equal(AnimationPhase.Started, Assert.Single(reports, report => report.NormalizedTime == 0).AnimationPhase);

            // What goes round and round waits for its stop; all else ends by itself.
            Stage.Run(move.Clip.Length + 0.4f + (move.Next?.Clip.Length ?? 0));
            // One of the two must be true and the other false: a looping move that has ended
            // fails, and so does a single one that hasn't.
            Assert.NotEqual(move.Clip.Loops, hasEnded);
            if (move.Clip.Loops)
            {
                animator.SetTrigger(move.Stop);
                Stage.Run(0.3f);
            }

            // A loop that was stopped counts as ended naturally too, so both kinds close with the
            // same report.
            Assert.Equal(AnimationPhase.EndedNaturally, reports[^1].AnimationPhase);
        }

        Assert.Equal("Idle", animator.CurrentState(0).Name);
        Assert.Equal("Idle", animator.CurrentState(1).Name);
    }

    [Theory]
    [MemberData(nameof(MoveNames))]
    public void Knees_and_elbows_bend_as_they_can_and_nobody_reaches_into_himself_or_the_ground(string name)
    {
        Move move = BaseCharacter.Moves.Concat(Leaps.All).Single(move => move.Clip.Name == name);
        Animator animator = Figure(out IReadOnlyDictionary<string, Transform> bones);
        // Plain comes first, then each manner for which the move has a variant. All of them run on
        // the same doll, one after the other.
        foreach (Manner manner in move.Variants.Keys.Prepend(Manner.Plain))
        {
            animator.SetFloat(Manners.Parameter, (int)manner);
            animator.SetTrigger(move.Start);
            // A broken frame at the end is played as well: 10.5 frames make 11 steps.
            for (int frame = 0; frame < move.Clip.Length * Clock.FramesPerSecond; frame++)
            {
                Stage.Step();
                foreach (string side in (ReadOnlySpan<string>)["Left", "Right"])
                {
                    // Turns the downward direction by the shin's own rotation, which shows where
                    // the foot points as seen from the thigh. Forward is positive z, so a bent
                    // knee gives a negative one. The limit of 0.2 leaves about 11 degrees for a
                    // knee that is pressed through.
                    Vector3 foot = Vector3.Transform(-Vector3.UnitY, bones[$"Shin{side}"].LocalRotation);
                    Assert.True(foot.Z < 0.2f, $"{manner}: the {side} knee bends forward.");
                    // The same for the elbow, with the sign turned round: the hand may go forward
                    // freely, but only about 17 degrees backward.
                    Vector3 hand = Vector3.Transform(-Vector3.UnitY, bones[$"Forearm{side}"].LocalRotation);
                    Assert.True(hand.Z > -0.3f, $"{manner}: the {side} elbow bends backward.");
                    // The chest is taken as an ellipsoid whose middle lies 0.18 above the chest
                    // bone. Dividing by its half axes makes it a ball of radius 1: a hand 0.2 in
                    // front of the middle gives 0.2 / 0.14 = 1.43 and is outside, one at 0.1 gives
                    // 0.71 and is inside.
                    Vector3 inChest = bones[Skeleton.Chest].ToLocalPoint(bones[$"Hand{side}"].Position) - new Vector3(0, 0.18f, 0);
                    Assert.True((inChest / new Vector3(0.2f, 0.25f, 0.14f)).Length() > 1, $"{manner}: the {side} hand is in the chest.");
                    // The foot bone sits at the ankle, so the sole is found one ankle height below
                    // it, in the foot's own directions. A tilted foot is therefore measured
                    // rightly too.
                    float sole = bones[$"Foot{side}"].ToWorldPoint(new Vector3(0, -Skeleton.AnkleHeight, 0)).Y;
                    Assert.True(sole > -0.08f, $"{manner}: the {side} foot is {-sole} deep in the ground.");
                }
            }

            // Ends a loop and gives the figure half a second to settle before the next manner
            // begins.
            animator.SetTrigger(move.Stop);
            Stage.Run(0.5f);
        }
    }

    [Fact]
    public void Both_wings_beat_alike()
    {
        SceneObject back = Scene.Create("Wings");
        Transform left = new SceneObject(WingBeats.Left, back.Transform).Transform;
        Transform right = new SceneObject(WingBeats.Right, back.Transform).Transform;
        back.Add<Animator>(static it => it.controller = WingBeats.Controller).SetBool("isFlying", true);
        for (int frame = 0; frame < 60; frame++)
        {
            Stage.Step();
            // The left wing stretches along negative x and the right one along positive x. With
            // its x turned round, the left tip has to meet the right one: (-0.8, 0.6, 0) becomes
            // (0.8, 0.6, 0).
            Vector3 tip = Vector3.Transform(-Vector3.UnitX, left.LocalRotation);
            Assert.InRange(Vector3.Distance(tip with { X = -tip.X }, Vector3.Transform(Vector3.UnitX, right.LocalRotation)), 0, 0.01f);
        }
    }

    [Fact]
    public void Nobody_laughs_in_a_sad_voice_or_cries_in_a_merry_one()
    {
        FacialExpressionPresetSo[] glad = [Expressions.Happy, Expressions.Laughing, Expressions.Proud, Expressions.Giggling];
        FacialExpressionPresetSo[] sorry = [Expressions.Sad, Expressions.Crying, Expressions.Cross, Expressions.Angry, Expressions.Worried,
            Expressions.Scared, Expressions.Landing];
        SoundId[] merry = [SoundIds.Yay, SoundIds.Happy, SoundIds.Laugh, SoundIds.Giggle, SoundIds.Whee, SoundIds.Celebrate];
        SoundId[] woeful = [SoundIds.Sad, SoundIds.Angry, SoundIds.Oof, SoundIds.UhOh, SoundIds.Yelp, SoundIds.Defeat];
        // Compares names with an empty list, so that a failure tells which moves are mixed. A
        // sorry face must not go with a merry sound. A glad face may go with a woeful sound only
        // if a sorry face passes during the move. Faces in neither list are let through.
        Assert.Equal([], BaseCharacter.Moves.Concat(Leaps.All).Where(IsMixed).Select(static move => move.Clip.Name));

        // Ouch, and then: that was fun!
        bool IsMixed(Move move) => sorry.Contains(move.Face) ? merry.Contains(move.Sound)
            : glad.Contains(move.Face) && woeful.Contains(move.Sound) && !move.PassingFaces.Any(passing => sorry.Contains(passing.Face));
    }

    [Theory]
    [MemberData(nameof(MoveNames))]
    public void Who_asks_for_a_move_that_plays_already_hears_of_it_to_its_end(string name)
    {
        Move move = BaseCharacter.Moves.Concat(Leaps.All).Single(move => move.Clip.Name == name);
        IAnimatorComponent actor = Figure(out _).GetInParents<IAnimatorComponent>()!;
        List<AnimationPhase> ends = [];
        // The second asker comes when half the clip is over, while the move still plays for the
        // first. Neither subscription is given up, so both can hear the end.
        for (int asker = 0; asker < 2; asker++)
        {
            actor.TriggerAnimation(move.Trigger).Where(report => report.AnimationPhase.IsOver()).Subscribe(report => ends.Add(report.AnimationPhase));
            Stage.Run(move.Clip.Length / 2);
        }

        Stage.Run(move.Clip.Length + 0.5f);
        // Nobody stops a loop here, so no end may be reported for it. Otherwise each asker hears
        // exactly one, and any other closing phase would spoil the comparison.
        Assert.Equal(move.Clip.Loops ? [] : [AnimationPhase.EndedNaturally, AnimationPhase.EndedNaturally], ends);
    }

    [Theory]
    [InlineData(0.03f)]
    [InlineData(0.08f)]
    [InlineData(0.3f)]
    public void Who_plays_a_move_while_the_last_one_fades_out_hears_only_of_his_own(float secondsAfter)
    {
        Animator animator = Figure(out _);
        IAnimatorComponent actor = animator.GetInParents<IAnimatorComponent>()!;
        Move shot = LineTricks.ShootAtScreen;
        // Each run begins so soon after the last that its fading may still be going on. The
        // subscription of the run before is disposed by then, and a fresh list shows only what the
        // new asker hears.
        for (int run = 0; run < 4; run++)
        {
            List<AnimationPhase> reports = [];
            using IDisposable playing = actor.TriggerAnimation(shot.Trigger).Subscribe(report => reports.Add(report.AnimationPhase));
            Stage.Run(shot.Clip.Length + secondsAfter);
            // A closing report left over from the run before would come first here.
            Assert.Equal(AnimationPhase.Started, reports[0]);
            // More than ten reports show that the new run went on for a while and wasn't ended
            // along with the old one.
            Assert.True(reports.Count > 10, $"Time {run + 1} reported only {string.Join(", ", reports)}.");
        }
    }

    public static TheoryData<string> Bodies =>
        [nameof(BodyPlan.Upright), nameof(AnimalBodies.Pawed), nameof(AnimalBodies.Hoofed), nameof(AnimalBodies.Fluttering),
            nameof(AnimalBodies.Fishes), nameof(AnimalBodies.Whales)];

    [Theory]
    [MemberData(nameof(Bodies))]
    public void No_limb_jerks_whatever_a_figure_is_asked_in_the_midst_of_something(string body)
    {
        Animator animator = Figure(out IReadOnlyDictionary<string, Transform> bones, Named(body));
        Move[] moves = [.. BaseCharacter.Moves, .. Leaps.All];
        const int legs = 2;
        // The fixed seed gives the same moves at the same frames each time, so a failure can be
        // repeated.
        var chance = new RandomSource(5);
        // Kept in the order in which the dictionary lists its bones. The loop below counts along
        // in that same order, so the bones must not change in between.
        Quaternion[] last = bones.Values.Select(bone => bone.LocalRotation).ToArray();
        string asked = "";
        float speed = 0;
        for (int frame = 0; frame < 10000; frame++)
        {
            // On average a new move every 33 frames, often in the middle of the one before.
            if (chance.Value < 0.03f)
            {
                asked = moves[chance.Range(0, moves.Length)].Start;
                animator.SetTrigger(asked);
                // A third of the range lies below zero and is raised to 0 later, so the figure
                // also stands still at times.
                speed = chance.Range(-2f, 4f);
            }

            // Speed changes by at most 0.15 a frame, so reaching 3 from a stand takes 20 frames. A
            // jump in speed would otherwise be tested along with the moves.
            animator.SetFloat("walkSpeed", Scalars.MoveToward(animator.GetFloat("walkSpeed"), MathF.Max(0, speed), 0.15f));

            Stage.Step();
            int at = 0;
            foreach ((string name, Transform bone) in bones)
            {
                float turn = Rotations.Angle(last[at], bone.LocalRotation);

                // Legs that begin or end a walk in the midst of a somersault take hold of the whole body, or let go of it.
                if (name == Skeleton.Root && animator.NextState(legs) != null)
                {
                    // Only the comparison is left out. The rotation is still stored below, so the
                    // next frame is measured from here.
                    turn = 0;
                }

                Assert.True(turn < 90, $"{name} turns by {turn} degrees in one frame after {asked}");
                last[at++] = bone.LocalRotation;
            }
        }
    }

    [Fact]
    public void All_shared_names_are_known()
    {
        Animator animator = Figure(out _);
        // These are plain strings, so the compiler doesn't notice when one disappears from the
        // controller. The check uses the upright body only.
        string[] names =
        [
            "walkSpeed", "headRotation_horizontal", "headRotation_vertical", "motorbikeSnapOffProgress", "NeckX", "NeckY",
            "handAngle_Right", "fallAnimSpeed", "flightModeBlend", "flightBreakBlend",
            "isFalling", "isHanging", "isHoldingItem", "isSitting", "isSleeping", "isDrinking", "isStruggling", "isBentFwd",
            "isBeingHitByWater", "isDrivingCar", "isDrivingBulldozer", "isDrivingMotorbike", "isBrushing", "isEmptyingBin", "HeadIdling",
            "Jump", "StopJumpInstantly", "JumpInstantly", "Land", "Wave", "StopAllEmotions", "Happy", "Laugh", "NegativeReaction",
            "LooseBallance", "FreakOut", "Threaten", "Provoke",
            "Encourage", "AttractAttention_1", "Impatient_1", "Impatient_2", "Impatient_3", "ValorixFace", "Disbelieve", "HeroicFace",
            "ProduceShield", "HideShield", "ThrowShield", "CatchShield", "HiFive_Adult", "HiFive_Child", "PutDownItem",
            "ServeProp", "MoveHead", "Smash",
            "Eat", "StopEat", "Drink", "StopDrink", "Lift", "StopLifting", "ThrowProp", "StopThrow", "MaterializeProp", "StopMaterializingProp",
            "Fwish", "WebJump", "StopWebFalling", "isFallingFromWeb", "isShooting_RightHand", "isShooting_LeftHand", "ShootWeb_RightHand",
            "ShootWeb_LeftHand", "isWebSwing",
        ];

        Assert.All(names, name => Assert.True(animator.HasParameter(name), name));
        Assert.All(["Idle", "Walk", "Falling"], state => Assert.True(animator.HasState(1, state)));
    }

    [Theory]
    [InlineData(0.7f)]
    [InlineData(1.4f)]
    [InlineData(2)]
    [InlineData(2.5f)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(1, nameof(AnimalBodies.Pawed))]
    [InlineData(3, nameof(AnimalBodies.Pawed))]
    [InlineData(3, nameof(AnimalBodies.Hoofed))]
    public void A_foot_on_the_ground_stays_where_it_is(float speed, string body = nameof(BodyPlan.Upright))
    {
        Animator animator = Figure(out IReadOnlyDictionary<string, Transform> bones, Named(body));
        animator.SetFloat("walkSpeed", speed);
        // Lets the walk blend in fully before anything is measured.
        Stage.Run(1);

        List<float> slides = [];
        Dictionary<string, Vector3> last = [];
        for (int frame = 0; frame < 120; frame++)
        {
            // The test itself carries the doll forward, at the speed that the animator was told. A
            // foot on the ground must move back under the body just as fast to stay in its place.
            animator.Transform.Position += new Vector3(0, 0, speed * Clock.FrameSeconds);
            Stage.Step();
            foreach (string name in new[] { Skeleton.FootLeft, Skeleton.FootRight })
            {
                Vector3 sole = bones[name].ToWorldPoint(new Vector3(0, -Skeleton.AnkleHeight, 0));
                Assert.True(sole.Y > -0.02f, $"{name} is {sole.Y} deep in the ground");
                // Flat means tilted by less than 4 degrees and less than 0.02 above the ground.
                // DeltaAngle is needed because an angle of 359 is a tilt of -1.
                bool isFlat = MathF.Abs(Rotations.DeltaAngle(0, bones[name].EulerAngles.X)) < 4 && sole.Y < 0.02f;
                if (isFlat && last.TryGetValue(name, out Vector3 before))
                {
                    slides.Add(MathF.Abs(sole.Z - before.Z) * Clock.FramesPerSecond);
                }

                // Stored for a lifted foot as well, so that a slide spans a single frame.
                last[name] = sole;
            }
        }

        slides.Sort();
        // The middle value counts, so single frames at touchdown or lift-off may slide more. At
        // speed 2 the limit is 0.3. If no foot was ever flat, the list is empty and the index
        // throws, which fails the test too.
        Assert.True(slides[slides.Count / 2] < speed * 0.15f, $"slides at {slides[slides.Count / 2]} units a second");
    }

    [Fact]
    public void A_cat_trots_sits_down_and_hangs_by_its_scruff_and_all_that_it_is_asked_comes_to_an_end()
    {
        BodyPlan cat = AnimalBodies.Pawed;
        Animator animator = Figure(out IReadOnlyDictionary<string, Transform> bones, cat);
        Stage.Run(1);
        // The cat sits while it is idle, so this is the height of its seated hips.
        float seat = bones[Skeleton.Hips].Position.Y;
        animator.SetFloat("walkSpeed", 2);
        Stage.Run(1);
        Assert.True(bones[Skeleton.Hips].Position.Y > seat + 0.1f, "gets up to walk");
        // On all fours the back is level: hips and chest are equally high, to within 0.1.
        Assert.Equal(bones[Skeleton.Hips].Position.Y, bones[Skeleton.Chest].Position.Y, 0.1f);
        animator.SetFloat("walkSpeed", 0);
        foreach (Move move in BaseCharacter.Moves.Where(move => !move.Clip.Loops))
        {
            animator.SetTrigger(move.Start);
            Stage.Run(0.2f);
            // Shows that the move has really begun. Without it, a trigger that did nothing would
            // pass the check for Idle below.
            Assert.NotEqual("Idle", animator.CurrentState(1).Name);
            Stage.Run(2 + move.Clip.Length + (move.Next?.Clip.Length ?? 0));
            Assert.Equal("Idle", animator.CurrentState(1).Name);
        }

        animator.SetBool("isHanging", true);
        Stage.Run(1);
        // The top of the head, in the head bone's own directions, has to be where it is on a
        // standing cat, since the doll stays at the origin.
        Vector3 top = bones[Skeleton.Head].ToWorldPoint(new Vector3(0, 0.77f, 0));
        Assert.True(Vector3.Distance(top, new Vector3(0, cat.Height, 0)) < 0.05f, $"the head's top went to {top}");
    }

    [Theory]
    [InlineData(nameof(AnimalBodies.Fluttering))]
    [InlineData(nameof(AnimalBodies.Fishes))]
    [InlineData(nameof(AnimalBodies.Whales))]
    public void Birds_and_swimmers_end_all_that_they_are_asked_and_hang_from_the_top_of_their_head(string body)
    {
        BodyPlan plan = Named(body);
        Animator animator = Figure(out IReadOnlyDictionary<string, Transform> bones, plan);
        foreach (Move move in BaseCharacter.Moves.Where(move => !move.Clip.Loops))
        {
            animator.SetTrigger(move.Start);
            Stage.Run(2.2f + move.Clip.Length + (move.Next?.Clip.Length ?? 0));
            Assert.Equal("Idle", animator.CurrentState(1).Name);
        }

        animator.SetBool("isHanging", true);
        Stage.Run(1);
        Transform head = bones[Skeleton.Head];
        // The top of the head lies at another height above its bone for birds than for swimmers.
        Assert.InRange(Vector3.Distance(head.ToWorldPoint(new Vector3(0, plan == AnimalBodies.Fluttering ? 0.66f : 0.58f, 0)),
            new Vector3(0, plan.Height, 0)), 0, 0.08f);
    }

    [Fact]
    public void Who_waves_in_a_seat_stays_seated_and_who_hangs_stays_under_the_finger()
    {
        Animator animator = Figure(out IReadOnlyDictionary<string, Transform> bones);
        animator.SetBool("isSitting", true);
        Stage.Run(0.5f);
        animator.SetTrigger("Happy");
        float highest = 0;
        for (int frame = 0; frame < 60; frame++)
        {
            Stage.Step();
            highest = MathF.Max(highest, bones[Skeleton.Hips].Position.Y);
        }

        // The hips stay near the height of the seat through the whole cheer. Getting up or leaping
        // would lift them over 0.15.
        Assert.InRange(highest, 0.05f, 0.15f);

        // Sitting isn't switched off first, so hanging has to win over it.
        animator.SetBool("isHanging", true);
        Stage.Run(1);
        for (int frame = 0; frame < 120; frame++)
        {
            Stage.Step();
            // Taken from the root and not from the head: the body may swing, but only around this
            // point, which stays within 0.01 of its place.
            Vector3 top = bones[Skeleton.Root].ToWorldPoint(new Vector3(0, Skeleton.Height, 0));
            Assert.True(Vector3.Distance(top, new Vector3(0, Skeleton.Height, 0)) < 0.01f, $"the head's top went to {top}");
        }
    }

    /// <summary>
    /// Whatever has no line of its own becomes Upright. A new body needs one here, or its cases run
    /// with the upright figure.
    /// </summary>
    private static BodyPlan Named(string body) => body switch
    {
        nameof(AnimalBodies.Pawed) => AnimalBodies.Pawed,
        nameof(AnimalBodies.Hoofed) => AnimalBodies.Hoofed,
        nameof(AnimalBodies.Fluttering) => AnimalBodies.Fluttering,
        nameof(AnimalBodies.Fishes) => AnimalBodies.Fishes,
        nameof(AnimalBodies.Whales) => AnimalBodies.Whales,
        _ => BodyPlan.Upright,
    };

    /// <summary>
    /// Without a plan the doll is upright. The bones come before the animator that moves them, and
    /// the references already point to the animator when AnimatorComponent is added.
    /// </summary>
    private Animator Figure(out IReadOnlyDictionary<string, Transform> bones, BodyPlan? plan = null)
    {
        SceneObject actor = Scene.Create("Doll_Character");
        var model = new SceneObject("Model", actor.Transform);
        bones = Skeleton.Build(model.Transform, plan);
        Animator animator = model.Add<Animator>(made => made.controller = (plan ?? BodyPlan.Upright).Controller);
        actor.Add<PrefabReferences>(references => references.Animator = animator);
        actor.Add<AnimatorComponent>();
        return animator;
    }
}

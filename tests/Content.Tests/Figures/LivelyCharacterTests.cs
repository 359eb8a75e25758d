/*
 * Watches one spawned hero through what can be seen and heard of it: face, blinking, idle poses,
 * head, shadow, steps and ways. The constructor spawns it and lets a moment pass; a test then
 * gives orders or moves the hero, runs the stage and reads animator parameters, transforms or
 * renderer overrides. Tests that need a second character spawn it from the same template. Faces
 * are recognised by Shown, which turns a texture offset back into its preset.
 */
using Bravonauts.Behaviours;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Looking;
using R3;

namespace Bravonauts.Content.Tests.Figures;

/// <summary>Faces, heads, steps and shadows of a hero on a meadow.</summary>
public sealed class LivelyCharacterTests : MeadowTest
{
    /// <summary>
    /// Made before the base constructor runs, as field initializers are; the hero itself has to
    /// wait for the constructor body, when the base class is ready. xUnit creates the class anew
    /// for each test, so nothing is carried over.
    /// </summary>
    private readonly SceneObject template = CastFigure.Make(Heroes.Kippo);
    private readonly SceneObject hero;
    private readonly Animator animator;

    public LivelyCharacterTests()
    {
        hero = template.Spawn(Vector3.Zero, Quaternion.Identity);
        animator = hero.GetInChildren<Animator>()!;
        Stage.Run(0.1f);
    }

    private IFacialExpressionsComponent Face => hero.Get<IFacialExpressionsComponent>()!;

    [Fact]
    public void The_face_follows_what_the_body_does_unless_somebody_orders_another()
    {
        SceneObject friend = template.Spawn(new Vector3(3, 0, 0), Quaternion.Identity);
        Assert.Equal(Heroes.Kippo.Mood, Shown(hero));
        animator.SetTrigger("Laugh");
        Stage.Run(0.3f);
        Assert.Equal(Expressions.Laughing, Shown(hero));
        // The friend comes from the same template, so this shows that a face belongs to one copy
        // and isn't written to something shared.
        Assert.Equal(Heroes.Kippo.Mood, Shown(friend));

        Face.SetFaceIndefinitely(Expressions.Singing);
        Assert.Equal(Expressions.Singing, Shown(hero));
        Face.ResetToDefault();
        // Taking back the order returns to what the body is doing at that moment, which is still
        // laughing, and not to the mood.
        Assert.Equal(Expressions.Laughing, Shown(hero));
        Stage.Run(3);
        Assert.Equal(Heroes.Kippo.Mood, Shown(hero));
    }

    [Fact]
    public void It_does_not_speak_through_a_shut_mouth_but_hums_with_one()
    {
        // The result isn't used; the service is asked for so that it is at work before the first
        // sound.
        Stage.Get<SpeakingMouths>();
        Face.SetFaceIndefinitely(Expressions.Worried);
        hero.Transform.PlaySound("vo_Zbv_kippo_woah");
        Stage.Run(0.1f);
        // While the voice sounds, Worried is shown as Surprised. Further down Heroic becomes
        // Shouting in the same way, and the ordered face returns when the sound is over.
        Assert.Equal(Expressions.Surprised, Shown(hero));

        // Whoever orders another face meanwhile gets it, now and afterwards.
        Face.SetFaceIndefinitely(Expressions.Heroic);
        Stage.Step();
        Assert.Equal(Expressions.Shouting, Shown(hero));
        Stage.Run(2);
        Assert.Equal(Expressions.Heroic, Shown(hero));

        hero.Transform.PlaySound("vo_Zbv_kippo_hmm");
        Stage.Run(0.1f);
        // The hum leaves the face as it was ordered.
        Assert.Equal(Expressions.Heroic, Shown(hero));
    }

    [Fact]
    public void A_row_of_faces_keeps_its_times_and_gives_way_to_the_next_order()
    {
        FacialExpressionSequenceVo row =
            new()
            {
                expressions = [new() { expression = Expressions.Surprised, duration = 0.5f },
                new() { expression = Expressions.Happy, duration = 1.5f }]
            };
        List<(FacialExpressionPresetSo, float)> ended = [];
        Face.StartExpressionSequenceStream(row).Subscribe(ended.Add);
        Assert.Equal(Expressions.Surprised, Shown(hero));
        // The row lasts 0.5 + 1.5 = 2 seconds. At 0.6 the second face is on, and at 2.1 the row is
        // over and the mood is back.
        Stage.Run(0.6f);
        Assert.Equal(Expressions.Happy, Shown(hero));
        Stage.Run(1.5f);
        Assert.Equal(Heroes.Kippo.Mood, Shown(hero));
        // The number beside a face is the sum of the durations before it: 0 for the first and 0.5
        // for the second.
        Assert.Equal([(Expressions.Surprised, 0), (Expressions.Happy, 0.5f)], ended);

        Face.StartExpressionSequence(row);
        Face.SetFaceIndefinitely(Expressions.Sleepy);
        Stage.Run(3);
        Assert.Equal(Expressions.Sleepy, Shown(hero));
        // The second row was started without a stream and then displaced, so the earlier
        // subscription must not have heard any more.
        Assert.Equal(2, ended.Count);
    }

    [Fact]
    public void It_blinks_now_and_then_and_opens_its_eyes_again()
    {
        int shut = 0;
        for (int frame = 0; frame < 60 * 15; frame++)
        {
            Stage.Step();
            Renderer face = hero.Get<PrefabReferences>()!.FaceRenderer!;
            // A blink swaps the texture and leaves the offset that chooses the expression, so the
            // frames with the closed texture can be counted.
            shut += face.Overrides.GetTexture("_MainTex") == hero.Get<PrefabReferences>()!.EyesClosedTexture ? 1 : 0;
        }

        // Within 15 seconds, two blinks of 5 frames up to three of 7: between 10 and 21 frames.
        Assert.InRange(shut, 2 * 5, 3 * 7);
    }

    [Fact]
    public void Everybody_stands_about_in_its_own_way_and_has_its_little_habits()
    {
        SceneObject twin = template.Spawn(new Vector3(3, 0, 0), template.Transform.Rotation);
        Animator[] both = [animator, twin.GetInChildren<Animator>()!];
        HashSet<string>[] seen = [[], []];
        int inStep = 0;
        // A whole minute, 3600 frames, so that the rarer habits have time to turn up.
        for (int frame = 0; frame < 60 * 60; frame++)
        {
            Stage.Step();
            Quaternion[] chests = [.. both.Select(one => one.SceneObject.Find("Chest")!.Transform.LocalRotation)];
            // Counts frames in which both chests are turned alike. Some are bound to happen by
            // chance, so up to a tenth of them is let through.
            inStep += Rotations.Angle(chests[0], chests[1]) < 0.1f ? 1 : 0;
            for (int i = 0; i < both.Length; i++)
            {
                seen[i].Add(both[i].CurrentState(0).Name);
            }
        }

        // Sets hold a state once however often it returns, so this is the number of different
        // states seen.
        Assert.All(seen, states => Assert.InRange(states.Count, 3, 5));
        Assert.True(inStep < 60 * 60 / 10);
    }

    [Fact]
    public void Who_is_put_elsewhere_glides_there_and_a_touch_squashes_it_at_once()
    {
        // The root is moved at once, and this child of it catches up; what is seen is measured
        // here.
        Transform body = hero.Find("Sway")!.Transform;
        hero.Transform.Position = new Vector3(1.5f, 0, 0);
        float last = 0;
        for (int frame = 0; frame < 40; frame++)
        {
            Stage.Step();
            // The move is 1.5 long. Followed in a single frame it would exceed 0.25 and fail; a
            // tiny step back is let through.
            Assert.InRange(body.Position.X - last, -0.01f, 0.25f);
            last = body.Position.X;
        }

        Assert.Equal(1.5f, last, 0.02f);
        Stage.Run(2);
        // At rest the scale is exactly one again, so what is measured next comes from the touch.
        Assert.Equal(Vector3.One, body.LocalScale);
        hero.Get<TouchInputComponent>()!.ForcePointerDown(new PointerData());
        Stage.Step();
        Assert.True(body.LocalScale.Y < 0.96f);

        // A whole hand doesn't flatten it.
        for (int finger = 0; finger < 10; finger++)
        {
            hero.Get<TouchInputComponent>()!.ForcePointerDown(new PointerData());
        }

        Stage.Step();
        // Ten more touches without a frame in between must not add up without limit: the height
        // stays at 0.7 or more.
        Assert.InRange(body.LocalScale.Y, 0.7f, 0.96f);
    }

    /// <summary>
    /// Sideways the point lies 10 away at a right angle, which gives 0.5. Upwards it lies 10 ahead
    /// and 10 higher, at 45 degrees, yet the value stays at 10 / 90, about 0.11, where the head
    /// reaches its limit.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 0.5f, 0)]
    [InlineData(-10, 0, -0.5f, 0)]
    [InlineData(0, 10, 0, 10 / 90f)]
    [InlineData(0, -10, 0, -10 / 90f)]
    public void The_head_turns_to_what_happens_as_far_as_it_can(float right, float up, float horizontal, float vertical)
    {
        // It leans to one side and the other meanwhile.
        const float leaning = 0.03f;
        hero.Transform.Rotation = template.Transform.Rotation;
        IUltimateLookingController head = hero.Get<UltimateLookingController>()!;
        // The hero looks along negative Z, so its right is at negative X. For the upward cases the
        // point is moved 10 ahead, or it would be straight above or below.
        head.SetPointOfInterestIndefinitely(new Vector3(-right, Skeleton.Height - Skeleton.HeadHeight + up, right == 0 ? -10 : 0));
        Stage.Run(4);
        Assert.Equal(horizontal, animator.GetFloat("headRotation_horizontal"), leaning);
        Assert.Equal(vertical, animator.GetFloat("headRotation_vertical"), leaning);
        head.Stop();
        // Read without a frame in between: stopping puts the parameter back to exactly 0 at once.
        Assert.Equal(0, animator.GetFloat("headRotation_horizontal"));
    }

    [Fact]
    public void A_thing_of_interest_may_be_authored()
    {
        Transform ball = new SceneObject("Ball").Spawn(new Vector3(-10, 0, 0), Quaternion.Identity).Transform;
        // Here the interest is set in a field while the copy is prepared, not ordered from the
        // controller afterwards. The ball is 13 to the side, so the same 0.5 as above is expected.
        SceneObject friend = template.Spawn(new Vector3(3, 0, 0), template.Transform.Rotation,
            prepare: it => it.Get<UltimateLookingController>()!.objectOfInterest = ball);
        Stage.Run(3);
        Assert.Equal(0.5f, friend.GetInChildren<Animator>()!.GetFloat("headRotation_horizontal"), 0.02f);
    }

    [Fact]
    public void The_shadow_grows_pale_with_the_height_and_steps_are_heard()
    {
        // Single also states that the scene has no other sprite, on which the check for leftovers
        // at the end relies.
        SpriteRenderer shadow = Stage.Scenes.Active.FindAll<SpriteRenderer>().Single();
        Assert.Equal((1.5f, 0.6f), (shadow.Transform.LocalScale.X, shadow.color.A));
        hero.Transform.Position = new Vector3(2, 1.25f, 0);
        Stage.Run(0.1f);
        // At a height of 1.25 the shadow is a quarter larger, 1.5 * 1.25 = 1.875, and has half its
        // alpha, 0.3 instead of 0.6. At 4 it is gone.
        Assert.Equal(1.875f, shadow.Transform.LocalScale.X, 0.01f);
        Assert.Equal(0.3f, shadow.color.A, 0.01f);
        Assert.Equal(2, shadow.Transform.Position.X);
        hero.Transform.Position = new Vector3(2, 4, 0);
        Stage.Run(0.1f);
        Assert.False(shadow.Enabled);

        SoundGroup step = Stage.Get<SoundSystem>().FindGroup("sfx_step")!;
        int steps = 0;
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(sound => steps += sound.Channel.LeadsTo(step) ? 1 : 0);
        hero.Transform.Position = Vector3.Zero;
        hero.Transform.MoveTo(new Vector3(2, 0, 0), 1);
        Stage.Run(0.7f);
        Assert.InRange(steps, 2, 4);
        hero.Get<IMeshRendererComponent>()!.HideActor();
        Stage.Run(0.1f);
        Assert.Equal((false, false), (animator.IsOn, shadow.Enabled));
        hero.Destroy();
        Stage.Step();
        // The shadow must go with its hero; one left behind would still be found in the scene.
        Assert.Empty(Stage.Scenes.Active.FindAll<SpriteRenderer>());
    }

    [Fact]
    public void It_looks_where_it_goes_unless_a_behaviour_walks_it_otherwise()
    {
        MonoActor actor = hero.Get<MonoActor>()!;
        new SimpleWalkWithoutFacingBehaviourSo { walkSpeedParam = "walkSpeed", walkingTrait = Traits.Walking }
            .AddActorBehaviour(actor, Stage.Scenes.Active.Container);
        // The behaviour just added is the last in the list.
        ISimpleBehaviour sideways = actor.GetActorBehaviours<ISimpleBehaviour>()[^1];
        // The three walks build on one another, from 0 to 3, back to 0 and on to -3. On the way
        // back the active behaviour keeps the hero facing forwards; once it is stopped, the hero
        // turns to where it goes.
        Assert.Equal(1, ForwardAfterWalkTo(3), 0.01f);
        sideways.Activate();
        Assert.Equal(1, ForwardAfterWalkTo(0), 0.01f);
        sideways.Stop();
        Assert.Equal(-1, ForwardAfterWalkTo(-3), 0.01f);

        // Walks 3 units in 1.5 seconds, hence the speed of 2 halfway. After the second Run 2
        // seconds have passed, the walk is over, and speed and trait must be gone.
        float ForwardAfterWalkTo(float x)
        {
            hero.Transform.MoveTo(new Vector3(x, 0, 0), 1.5f).Ease(Ease.Linear);
            Stage.Run(1);
            Assert.Equal((2, true), (MathF.Round(animator.GetFloat("walkSpeed"), 1), actor.Has(Traits.Walking)));
            Stage.Run(1);
            Assert.Equal((0, false), (animator.GetFloat("walkSpeed"), actor.Has(Traits.Walking)));
            return hero.Transform.Forward.X;
        }
    }

    [Fact]
    public void It_goes_and_jumps_where_it_is_sent()
    {
        List<string> answers = [];
        GoToBehaviour goTo = hero.Get<GoToBehaviour>()!;
        goTo.Activate((new Vector3(3, 0, 2), 0)).Subscribe(arrived => answers.Add($"went {arrived}"));
        Stage.Run(0.6f);
        Assert.Equal(("Run", true), (animator.CurrentState(0).Name, hero.Get<IActor>()!.Has(Traits.Walking)));
        Assert.True(Vector3.Dot(hero.Transform.Forward, Vector3.Normalize(new Vector3(3, 0, 2))) > 0.95f);
        Stage.Run(2);
        Assert.Equal("Idle", animator.CurrentState(0).Name);
        Assert.True(Vector3.Distance(new Vector3(3, 0, 2), hero.Transform.Position) < 0.2f);

        JumpToBehaviour jumpTo = hero.Get<JumpToBehaviour>()!;
        jumpTo.Activate(new Vector3(1, 1, 2)).Subscribe(arrived => answers.Add($"jumped {arrived}"));
        Stage.Run(1);
        Assert.True(hero.Transform.Position.IsNear(new Vector3(1, 1, 2)));
        // The jump goes from about X 3 to X 1, so the hero has to face negative X.
        Assert.True(hero.Transform.Forward.X < -0.99f);

        // Whoever hears that a way was broken off may choose another.
        goTo.Activate((new Vector3(-9, 0, 0), 0)).Subscribe(arrived =>
        {
            answers.Add($"went {arrived}");
            goTo.Activate((new Vector3(3, 0, 0), 0)).Subscribe(again => answers.Add($"went {again}"));
        });
        Stage.Run(0.2f);
        goTo.Stop();
        Assert.True(goTo.IsActive.Value);
        Stage.Run(3);
        Assert.Equal(["went True", "jumped True", "went False", "went True"], answers);
        Assert.False(goTo.IsActive.Value);
    }

    /// <summary>
    /// Reads the offset that the face renderer really uses, not what was ordered. Single relies on
    /// each preset having an offset of its own, and throws if the offset belongs to none.
    /// </summary>
    private static FacialExpressionPresetSo Shown(SceneObject character)
    {
        Vector4 offset = character.Get<PrefabReferences>()!.FaceRenderer!.Overrides.GetVector("_Offset");
        return Expressions.All.Single(face => face.OffsetLocation == new Vector2(offset.X, offset.Y));
    }
}

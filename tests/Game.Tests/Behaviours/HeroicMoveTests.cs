/*
 * Puts a performer on the stage, gives it a leap, flip, smash, arm swing, vanishing act, flick or
 * line jump, and runs the stage for measured times. A test reads positions, traits, sounds and
 * materials while the move is under way and again after it, and collects the answers of Activate
 * to see how often and in what order they come. The lengths passed to Stage.Run pick the phase
 * that is looked at, so a changed duration in a behaviour can break a check in mid-move although
 * the end is still right. AddArm builds the bones and meshes that the arm test needs.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Behaviours;

/// <summary>Leaps, long arms and vanishing.</summary>
public sealed class HeroicMoveTests : BehaviourTest
{
    /// <summary>
    /// One instance serves the leaps and the arm swing. Being static, it is shared between tests,
    /// so a behaviour that wrote to it would change the others' timing.
    /// </summary>
    private static readonly AnimNormalizedTimeMapping Halfway = new() { animTrigger = Act, normalizedTime = 0.5f };

    /// <summary>
    /// The plain leap starts from the ground and from a height of 6, the nimble one from the
    /// ground.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(6, false)]
    [InlineData(0, true)]
    public void A_super_leap_tells_when_it_falls_and_when_it_has_landed(float height, bool isNimble)
    {
        MonoActor thudd = AddPerformer("Thudd", new Vector3(0, height, 0));
        Stage.Step();
        (BehaviourEmission falls, BehaviourEmission ended) = (new BehaviourEmission { Name = "falls" }, new BehaviourEmission { Name = "ended" });
        List<BehaviourEmission> told = [];
        // Both kinds go through the same setup below; the nimble one needs flipAnim as well, which
        // the base type doesn't have.
        TargetedEphemeralSuperLeapBehaviourSo leap = isNimble
            ? new TargetedEphemeralSuperLeapBehaviourWithStealthFlipFall { flipAnim = Halfway } : new();
        (leap.fallingBehaviourEmission, leap.endedEmission, leap.fallingTrait) = (falls, ended, Falling);
        (leap.takeOffAnim, leap.changeDirectionAnim) = (Halfway, Halfway);
        Give<ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>>(thudd, leap).Activate(new Vector3(5, 2, 1)).Subscribe(told.Add);
        // From a height of 6 the look into the air comes at 0.4 s, from the ground at 0.9 s, so
        // that both are caught above 3.
        Stage.Run(height > 0 ? 0.4f : 0.9f);
        // Start and goal have Z at 0 and 1, so a negative Z shows that the leap swings out of the
        // straight way before it comes down.
        Assert.True(thudd.Transform.Position.Y > 3 && thudd.Transform.Position.Z < 0);
        Stage.Run(4);
        // Comparing whole lists checks the order and also that neither emission was told twice.
        Assert.Equal([falls, ended], told);
        // The goal was (5, 2, 1), but the landing is expected at height 0: X and Z are taken from
        // the goal, its height isn't kept.
        Assert.Equal((5, 0, 1), (MathF.Round(thudd.Transform.Position.X), MathF.Round(thudd.Transform.Position.Y, 2),
            MathF.Round(thudd.Transform.Position.Z)));
        Assert.False(thudd.Has(Falling));
    }

    [Fact]
    public void A_jump_flip_ends_where_it_began_and_a_smash_a_leap_further()
    {
        MonoActor hero = AddPerformer("Hero", new Vector3(1, 0, 0));
        Stage.Step();
        int answers = 0;
        Give<IPlayOnceBehaviour>(hero,
            new EphemeralJumpFlipBehaviourSo
            {
                jumpAnimationTrigger = Act,
                flipAnimationTrigger = Act,
                landAnimationTrigger = Act,
                powerFlashSoundGroup = "tada"
            })
            .Activate().Subscribe(_ => answers++);
        // After 1.65 s the hero is in the air near 3.2; the 2.5 s that follow bring him back to
        // the ground.
        Stage.Run(0.6f + 1.05f);
        Assert.Equal(3.2f, hero.Transform.Position.Y, 0.1f);
        Stage.Run(2.5f);
        // Reads the last sound heard, so other sounds before "tada" don't matter.
        Assert.Equal((1, 1, 0, "tada"), (answers, hero.Transform.Position.X, MathF.Round(hero.Transform.Position.Y, 3), Heard(hero)[^1]));

        var smashed = new BehaviourEmission { Name = "smashed" };
        List<BehaviourEmission> told = [];
        // The same hero goes on from where the flip left him, at X = 1 and Z = 0, so the Z checked
        // at the end is the way of the smash alone.
        Give<IEmittingBehaviour>(hero,
            new EphemeralLeapingSmashAttackBehaviourSo
            {
                animationTriggerVo = Act,
                attackExecutedEmission = smashed,
                smashTiming = 0.5f,
                leapDuration = 0.4f
            })
            .Activate().Subscribe(told.Add);
        // At 0.45 s the leap of 0.4 s is over, yet nothing may have been told: the smash has to
        // come after the leap.
        Stage.Run(0.45f);
        Assert.Empty(told);
        Stage.Run(1);
        // Two emissions are expected, with the smash first. What the second one is isn't checked.
        Assert.Equal((2, smashed), (told.Count, told[0]));
        Assert.Equal(1, hero.Transform.Position.Z, 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_long_arm_holds_on_while_its_owner_swings_and_is_put_away_however_that_ends(bool isStopped)
    {
        MonoActor zuvia = AddPerformer("Zuvia", Vector3.Zero, AddArm);
        Stage.Step();
        StretchyArmBoneActorComponent.Arm arm = zuvia.Get<StretchyArmBoneActorComponent>()!.arms["right"];
        int answers = 0;
        ISwingToBehaviour swing = Give<ISwingToBehaviour>(zuvia, new TargetedEphemeralStretchyArmSwingBehaviourSo
        { shootArmTrigger = Halfway, shootArmInAirTrigger = Halfway, swingTrigger = Halfway, armCollisionLayerMask = 1 << Layers.Default });
        swing.Activate(new quillory.bulkavalorix.castingSystem.WebSwingNavigationStrategy.WebSwingTarget(new Vector3(5, 3, 0),
            new Vector3(4, 8, 0), UseHandPolicy.Either, "base", false, false))
            .Subscribe(_ => answers++);
        Stage.Run(1.2f);
        // The long mesh stands in for the normal one while the arm is out; AddArm starts with it
        // switched off.
        Assert.Equal((true, false), (arm.MeshRenderers[0].Enabled, arm.NormalArmMeshRenderers[0].Enabled));
        // AddArm puts the bones in one spot, so a distance over 3 between first and last can come
        // only from stretching.
        Assert.True(Vector3.Distance(arm.Bones[0].Position, arm.Bones[^1].Position) > 3);
        if (isStopped)
        {
            // The bones are measured with no step in between: Stop itself has to fold the arm, not
            // a later frame.
            swing.Stop();
            Assert.Equal(0, Vector3.Distance(arm.Bones[0].Position, arm.Bones[^1].Position), 0.01f);
        }
        else
        {
            Stage.Run(2.5f);
            Assert.True(Vector3.Distance(new Vector3(5, 3, 0), zuvia.Transform.Position) < 0.5f);
        }

        // A stopped swing gives no answer, a finished one gives one. The meshes must be swapped
        // back in both cases.
        Assert.Equal((isStopped ? 0 : 1, false, true), (answers, arm.MeshRenderers[0].Enabled, arm.NormalArmMeshRenderers[0].Enabled));
    }

    [Fact]
    public void Who_vanishes_twice_stays_away_until_the_second_time_is_over()
    {
        var own = new Material("Own", Shaders.Plastic);
        MonoActor twirlo = AddPerformer("Twirlo", Vector3.Zero, it =>
        {
            // The renderer sits on the child "Model" and has its own material, whose instance is
            // compared later to prove that it was given back.
            it.Find("Model")!.Add<MeshRenderer>(body => (body.mesh, body.SharedMaterial) = (Shapes.Box(Vector3.One), own));
            it.Add<InvisibilityBehaviour>(vanish => vanish.invisibilityMaterial = new Material("Gone", Shaders.Dissolve));
        });
        Stage.Step();
        MeshRenderer body = twirlo.SceneObject.GetInChildren<MeshRenderer>()!;

        // The first picture tries out how it will look.
        Assert.Equal(Shaders.Dissolve, body.SharedMaterial!.Shader);
        // Once a picture has been reported and a step made, the try-out ends and the very same
        // material instance is back.
        Stage.Get<Quality>().ReportPicture(Clock.FrameSeconds);
        Stage.Step();
        Assert.Same(own, body.SharedMaterial);
        IPlayOnceBehaviour vanish = twirlo.Get<InvisibilityBehaviour>()!;
        int answers = 0;
        vanish.Activate().Subscribe(_ => answers++);
        Stage.Run(0.2f);
        // At 0.2 s he is partly faded, which shows that the alpha glides and doesn't jump to 0.
        Assert.InRange(body.SharedMaterial!.Color.A, 0.3f, 0.6f);
        Stage.Run(2);
        Assert.Equal((0, 14), (body.SharedMaterial.Color.A, body.SharedMaterial.Values.GetFloat("_NoiseCutoff")));
        // The second call comes 2.2 s after the first, while he is away. At 5.2 s he is still gone
        // and nobody has been answered; at 6.1 s, 3.9 s after the second call, one answer has come
        // for the two calls. So the second call restarts the wait and the first subscriber stays
        // without an answer.
        vanish.Activate().Subscribe(_ => answers++);
        Stage.Run(3);
        Assert.Equal((0, 0), (answers, body.SharedMaterial.Color.A));
        Stage.Run(0.9f);
        Assert.Equal((1, 1), (answers, MathF.Round(body.SharedMaterial.Color.A)));

        // Asked again while he still comes back, he fades again, and isn't gone from one picture to the next.
        vanish.Activate().Subscribe(_ => answers++);
        Stage.Step();
        Assert.Equal(1, MathF.Round(body.SharedMaterial!.Color.A));
        // The third call, made while he was coming back, runs its full course: it adds the second
        // answer and ends with his own material.
        Stage.Run(4.5f);
        Assert.Equal(2, answers);
        Assert.Same(own, body.SharedMaterial);
    }

    [Fact]
    public void What_is_sucked_up_or_flicked_away_tells_when_it_has_gone()
    {
        MonoActor hat = AddPerformer("Hat", Vector3.Zero, it => it.Add<HooverBehaviour>());
        int answers = 0;
        hat.Get<HooverBehaviour>()!.Activate().Subscribe(_ => answers++);
        Stage.Run(3.1f);
        // The height must be exactly 7, while X may lie up to 1 to either side.
        Assert.Equal((1, 7, true), (answers, hat.Transform.Position.Y, MathF.Abs(hat.Transform.Position.X) <= 1));

        MonoActor crumb = AddPerformer("Crumb", Vector3.Zero, it =>
        {
            it.Add<FlickDestroyBehaviour>();
            // View is set to the model, and the check below reads the model's position, not that
            // of the actor.
            it.Get<PrefabReferences>()!.View = it.Find("Model")!.Transform;
        });
        Stage.Step();
        TrailRenderer trail = new SceneObject("Trail").Add<TrailRenderer>();
        ParticleSystem dust = new SceneObject("Dust").Add<ParticleSystem>();
        crumb.Get<FlickDestroyBehaviour>()!.Activate((trail, dust, Vector3.UnitX, 0.5f, 6)).Subscribe(_ => answers++);
        Stage.Run(0.6f);
        // The count goes on from the hat's answer, so 2 means one from each. The model has gone 6
        // along the given direction X.
        Assert.Equal((2, 6), (answers, crumb.SceneObject.Find("Model")!.Transform.Position.X));
        // One trail must still be in the play set after the crumb is destroyed, so it may not hang
        // on the actor's life.
        crumb.SceneObject.Destroy();
        Stage.Step();
        Assert.Single(PlaySet.FindAll<TrailRenderer>());
    }

    /// <summary>
    /// The same fall is asked for at the end in all three cases. He drops to 0 if the jump was to
    /// fall and nobody holds him; he stays at 5 if it was to hang, or if the answer's receiver
    /// disabled the anchoring.
    /// </summary>
    [Theory]
    [InlineData(true, false, 0)]
    [InlineData(false, false, 5)]
    [InlineData(true, true, 5)]
    public void A_line_draws_its_hero_up_to_hang_or_to_fall_again_unless_somebody_holds_him_there(bool falls, bool isHeld, float endsAt)
    {
        LineRenderer line = new SceneObject("Line").Add<LineRenderer>();
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero,
            it => it.Add<WebJumpBehaviour>(jump => (jump.webLinePrefab, jump.heightOffset, jump.inAirTrait) = (line, 1, InAir)));
        Stage.Step();
        List<bool> answers = [];
        IAnchoringComponent anchoring = kippo.GetActorComponent<IAnchoringComponent>()!;
        kippo.Get<WebJumpBehaviour>()!.Activate((new Vector3(2, 6, 0), falls)).Subscribe(answer =>
        {
            answers.Add(answer);
            if (isHeld)
            {
                // Happens inside the answer, at the moment of arrival. The behaviour must not
                // enable the anchoring again after answering, or he would fall although he is
                // held.
                anchoring.Disable();
            }
        });
        Stage.Run(0.3f);
        Assert.Single(PlaySet.FindAll<LineRenderer>());
        Stage.Run(1.2f);
        Assert.Equal([true], answers);
        // The line's goal is at height 6 and heightOffset is 1, so he hangs at 5. He still counts
        // as in the air, whichever case it is.
        Assert.Equal((new Vector3(2, 5, 0), true), (kippo.Transform.Position, kippo.Has(InAir)));
        anchoring.Fall(Vector3.Zero, 10, "base", linear: true).Subscribe();
        Stage.Run(1);
        Assert.Equal(endsAt, kippo.Transform.Position.Y, 0.001f);
    }

    /// <summary>
    /// Hangs eight bones in a chain, each the child of the one before. The first sits at (0.3, 1,
    /// 0) on the performer and the rest have no offset, so the arm starts with no length. The long
    /// mesh is off at first.
    /// </summary>
    private static void AddArm(SceneObject performer)
    {
        List<Transform> bones = [];
        for (int i = 0; i < 8; i++)
        {
            // The first bone has no predecessor, so it takes the performer as parent; bones[^1]
            // would fail on the empty list.
            bones.Add(new SceneObject($"Bone{i}", i == 0 ? performer.Transform : bones[^1], i == 0 ? new Vector3(0.3f, 1, 0) : default).Transform);
        }

        performer.Add<StretchyArmBoneActorComponent>(arms => arms.arms["right"] = new()
        {
            bones = bones,
            meshRenderers = [new SceneObject("Long", performer.Transform).Add<SkinnedMeshRenderer>(it => it.Enabled = false)],
            normalArmMeshRenderers = [new SceneObject("Plain", performer.Transform).Add<SkinnedMeshRenderer>()],
        });
    }
}

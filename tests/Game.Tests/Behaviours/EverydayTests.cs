/*
 * Each test builds an actor, gives it behaviours configured through asset objects, starts them and
 * moves the simulation on with Stage.Step or Stage.Run before it looks at traits, sounds, animator
 * states and positions. Give returns the behaviour under the interface asked for, so starting and
 * stopping go through that interface while the effects are read from the actor. Most waits are
 * chosen to fall between two events of a run, so whoever changes a duration or a normalized time
 * in an asset has to work out the waits beside it again. The nested Eyes component records what
 * the look-at behaviour tells it.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using BulkaValorix.VFX;
using R3;

namespace Bravonauts.Tests.Behaviours;

public sealed class EverydayTests : BehaviourTest
{
    private readonly Trait sleeping = new() { Name = "Sleeping" };
    private readonly Trait apple = new() { Name = "Apple" };
    private readonly SoundId munch = new() { Name = "munch" };
    private readonly SoundId mmm = new() { Name = "mmm" };

    [Fact]
    public void A_sleeper_snores_and_puffs_once_in_each_round()
    {
        MonoActor kippo = AddPerformer("Kippo", new Vector3(1, 0, 0), sleeping);
        // The template is made with new and not through PlaySet, and FindAll doesn't find it: the
        // search at the end comes back empty although the template still exists. What the loop
        // below counts are therefore spawned copies.
        var puff = new SceneObject("Puff").Add<ParticleSystem>(it => (it.bursts, it.lifetime) = ([new ParticleBurst(1)], 0.3f));
        ISimpleBehaviour sleep = Give<ISimpleBehaviour>(kippo, new SimpleSleepBehaviourSo
        {
            sleepingTrait = sleeping,
            sleepSoundId = mmm,
            sleepStateId = Walking,
            particleEmissionNormalizedTime = 0.5f,
            sleepParticlePrefab = puff,
        });
        // The actor was created with this trait, but giving it the behaviour took the trait away.
        // So the trait found after the loop can only come from the running sleep.
        Assert.False(kippo.Has(sleeping));

        sleep.Activate();
        kippo.Get<AnimatorComponent>()!.SetFloat("walkSpeed", 1);
        int puffs = 0;
        bool wasThere = false;
        for (int i = 0; i < 3 * 60; i++)
        {
            Stage.Step();
            bool isThere = PlaySet.FindAll<ParticleSystem>().Any(it => it.Count > 0);
            // A puff lives for 0.3 s and is seen in many steps in a row, so only the change from
            // no particles to some counts as a new one. 180 steps have to give exactly three such
            // changes.
            puffs += isThere && !wasThere ? 1 : 0;
            wasThere = isThere;
        }

        Assert.Equal((3, true), (puffs, kippo.Has(sleeping)));
        sleep.Stop();
        // Three rounds leave a single plain "mmm" in the list, so the sound isn't started anew in
        // each round. The entry with the minus follows it once the sleep has been stopped.
        Assert.Equal((false, "mmm -mmm"), (kippo.Has(sleeping), string.Join(' ', Heard(kippo))));
        kippo.DestroyIt();
        Stage.Run(0.1f);
        Assert.Empty(PlaySet.FindAll<ParticleSystem>());
    }

    [Fact]
    public void Who_dances_dances_to_the_end_and_who_carries_traits_carries_them_only_meanwhile()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, sleeping);
        ISimpleBehaviour dance = Give<ISimpleBehaviour>(kippo, new SimpleDanceBehaviourSo { animationTrigger = Act });
        ISimpleBehaviour carry = Give<ISimpleBehaviour>(kippo, new SimpleTraitBehaviourSo { traits = [sleeping, apple] });
        Animator animator = kippo.Get<AnimatorComponent>()!.Animator;
        // Both traits have to be absent before the start, or the check during the run would prove
        // nothing.
        Assert.False(kippo.Has(sleeping));

        dance.Activate();
        carry.Activate();
        Stage.Run(0.2f);
        // The dance is stopped after 0.2 s, yet at 0.7 s the animator is still in Act: stopping
        // doesn't cut the animation short. At 1.2 s it has run out and the state is Idle.
        dance.Stop();
        Stage.Run(0.5f);
        Assert.Equal(("Act", true, true), (animator.CurrentState().Name, kippo.Has(sleeping), kippo.Has(apple)));
        carry.Stop();
        Stage.Run(0.5f);
        Assert.Equal(("Idle", false, false), (animator.CurrentState().Name, kippo.Has(sleeping), kippo.Has(apple)));
    }

    [Fact]
    public void Eyes_follow_the_latest_target_and_roam_afterwards()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, performer => performer.Add<Eyes>());
        ILookAtTargetBehaviour look = Give<ILookAtTargetBehaviour>(kippo, new LookAtBehaviourSo());
        Eyes eyes = kippo.Get<Eyes>()!;
        var ball = new ObservableValue<Vector3>(Vector3.UnitX);
        var bird = new ObservableValue<Vector3>(Vector3.UnitY);

        look.Activate(ball);
        // The target's current value arrives within Activate itself, as no step has been taken
        // yet.
        Assert.Equal(Vector3.UnitX, eyes.Target);
        look.Activate(bird);
        // The second Activate replaced the first, so a change of the old target must not reach the
        // eyes any more.
        ball.Value = Vector3.UnitZ;
        Assert.Equal(Vector3.UnitY, eyes.Target);
        look.Stop();
        // If the behaviour still listened after Stop, this change would set Target to zero instead
        // of leaving it null.
        bird.Value = Vector3.Zero;
        Assert.Null(eyes.Target);
    }

    [Fact]
    public void Who_is_taken_away_in_the_middle_of_it_ends_quietly_and_begins_nothing_more()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, performer => performer.Add<Eyes>());
        // The mapping plays a sound when the animation ends early, which is just what destroying
        // the actor brings about. It checks that this late emission does no harm when its actor is
        // going away.
        IPlayOnceBehaviour wave = Give<IPlayOnceBehaviour>(kippo, new EphemeralAnimationDrivenBehaviourSo
        {
            animationTrigger = Act,
            behaviourEmissionMappings = [new() { animationPhase = AnimationPhase.EndedEarly, playSounds = [mmm] }],
        });
        IPlayOnceBehaviour say = Give<IPlayOnceBehaviour>(kippo, new PlaySoundBehaviourSo { soundId = mmm });
        ISimpleBehaviour dance = Give<ISimpleBehaviour>(kippo, new SimpleDanceBehaviourSo { animationTrigger = Act });
        ILookAtTargetBehaviour look = Give<ILookAtTargetBehaviour>(kippo, new LookAtBehaviourSo());
        wave.Activate().Subscribe();
        Stage.Run(0.3f);
        kippo.DestroyIt();
        Stage.Run(0.1f);

        // Only a value fails the test. The streams may complete, but an activation on a destroyed
        // actor must not report that something was played.
        wave.Activate().Merge(say.Activate()).Subscribe(_ => Assert.Fail("Nobody is there."));
        Assert.Equal((false, false), (dance.Activate(), look.Activate(new ObservableValue<Vector3>())));
        Stage.Run(0.1f);
    }

    [Fact]
    public void Every_bite_crunches_and_throws_crumbs_in_the_colours_of_the_food()
    {
        MonoActor kippo = AddPerformer("Kippo", new Vector3(1, 0, 0));
        MonoActor food = AddActor("Apple", new Vector3(3, 0, 0), apple);
        var crumbs = new SceneObject("Crumbs");
        // The burst mustn't go off on its own when a copy appears, so playsOnEnable is off and the
        // crumbs depend on being played by the bite.
        ParticleSystem burst = crumbs.Add<ParticleSystem>(it => (it.playsOnEnable, it.bursts) = (false, [new ParticleBurst(3)]));
        MultiParticles template = crumbs.Add<MultiParticles>(it => it.particles.Add(burst));
        IConsumeBehaviour eat = Give<IConsumeBehaviour>(kippo, new TargetedEphemeralEdibleBehaviourSo
        {
            animTrigger = Act,
            eatSoundId = munch,
            eatReactionSoundId = mmm,
            normalizedTimes = [0.2f, 0.5f, 0.8f],
            eatParticle = template,
            foodList = [new() { type = sleeping, colors = [Color.Black] }, new() { type = apple, colors = [Color.FromHex("FF0000")] }],
        });
        int answers = 0;
        bool isOver = false;
        eat.Activate(food).Subscribe(_ => answers++, _ => isOver = true);

        // At 0.6 s the bites at 0.2 and 0.5 have happened and the one at 0.8 hasn't: two sounds
        // and two particle systems. The subscriber has heard nothing up to here, and has all three
        // answers when the run is over.
        Stage.Run(0.6f);
        Assert.Equal((2, 0), (Heard(kippo).Count, answers));
        ParticleSystem[] flying = [.. PlaySet.FindAll<ParticleSystem>()];
        Assert.Equal(2, flying.Length);
        // The crumbs fly near the eater, whose x is 1, and not at the place of the food, whose x
        // is 3.
        Assert.Equal(new Vector3(1, 0.55f, -0.8f), flying[0].Transform.Position);
        // The food carries the apple trait, so red from the second entry of foodList has to win
        // over black from the first.
        Assert.Equal(Color.FromHex("FF0000"), flying[0].startColors.Evaluate(0));

        // Sets the next random draws beforehand, so that the rest of the run, with its closing
        // reaction sound, comes out the same each time.
        Rng.Source.SetNext(0.7, 0.2, 0.3);
        Stage.Run(0.6f);
        Assert.Equal((3, true, "munch munch munch mmm"), (answers, isOver, string.Join(' ', Heard(kippo))));
        Stage.Run(4);
        Assert.Empty(PlaySet.FindAll<ParticleSystem>());
    }

    [Fact]
    public void Food_that_is_taken_away_in_mid_bite_grows_from_what_is_seen_of_it()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        MonoActor food = AddActor("Apple", Vector3.UnitX, apple);
        MeshRenderer look = food.SceneObject.Add<MeshRenderer>(it => it.mesh = Shapes.Ball(0.3f));
        IConsumeBehaviour eat = Give<IConsumeBehaviour>(kippo, new TargetedEphemeralEdibleBehaviourSo { animTrigger = Act, normalizedTimes = [0.2f] });
        eat.Activate(food).Subscribe();
        // Steps until the food has visibly shrunk to 0.6 or less, so that the stop falls in the
        // middle of the shrinking.
        while (Seen() > 0.6f)
        {
            Stage.Step();
        }

        float left = Seen();
        eat.Stop();
        Stage.Step();
        // One step after the stop the food may have grown a little but must not jump. With 0.6
        // left, anything from 0.6 to 0.75 passes; a leap back to full size fails.
        Assert.InRange(Seen(), left, left + 0.15f);
        Stage.Run(1);
        Assert.Equal(1, Seen());

        // Shrinking may show in the transform's scale or in the renderer's ShownSize, so only the
        // product of both tells how large the food looks.
        float Seen() => food.Transform.LocalScale.Y * look.ShownSize;
    }

    [Fact]
    public void A_drink_is_sipped_until_it_is_taken_away_and_nothing_to_sip_is_over_at_once()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        IConsumeBehaviour drink =
            Give<IConsumeBehaviour>(kippo,
                new DrinkBehaviourSo { animTrigger = Act, drinkSoundId = munch, normalizedTimes = [0.2f, 0.6f] });
        // Without normalizedTimes there is no sip to wait for, so the stream completes inside
        // Activate, before any step, and without a value.
        IConsumeBehaviour pretend = Give<IConsumeBehaviour>(kippo, new DrinkBehaviourSo { animTrigger = Act });
        bool isOver = false;
        pretend.Activate(kippo).Subscribe(_ => Assert.Fail("There was no sip."), _ => isOver = true);
        Assert.True(isOver);

        int answers = 0;
        drink.Activate(kippo).Subscribe(_ => answers++);
        // 0.4 s lies between the sips at 0.2 and 0.6, so one sound has been heard. The stop
        // prevents the second sip and the answer, and unlike the dance it brings the animator back
        // to Idle within 0.1 s.
        Stage.Run(0.4f);
        drink.Stop();
        Stage.Run(0.1f);
        Assert.Equal("Idle", kippo.Get<AnimatorComponent>()!.Animator.CurrentState().Name);
        Stage.Run(1);
        Assert.Equal((0, 1), (answers, Heard(kippo).Count));
    }

    [Fact]
    public void A_comforted_one_swims_there_rolls_over_and_back()
    {
        MonoActor whale = AddPerformer("Whale", Vector3.Zero);
        IAimedBehaviour comfort = Give<IAimedBehaviour>(whale, new TargetedEphemeralBabyWhaleComfortedBehaviourSo
        {
            happyAnimation = Act,
            soundId = mmm,
            targetRotation = new Vector3(0, 0, 180),
            rotationDuration = 0.5f,
            movementSpeed = 2,
        });
        int answers = 0;
        comfort.Activate(new Vector3(0, 2, 0)).Subscribe(_ => answers++);
        // The roll takes 0.5 s and the way of 2 units at speed 2 takes 1 s, so at 0.8 s the whale
        // is upside down while still on its way. By 1.9 s it has arrived and rolled back.
        Stage.Run(0.8f);
        Assert.Equal((-1, "mmm"), (MathF.Round(whale.Transform.Up.Y, 2), Heard(whale).Single()));
        Stage.Run(1.1f);
        Assert.Equal((1, 1, 2), (answers, MathF.Round(whale.Transform.Up.Y, 2), MathF.Round(whale.Transform.Position.Y, 2)));
    }

    /// <summary>
    /// The expected numbers are distances along x. Stopped after 0.5 s the view has come only 2.5
    /// far, against 20 for the whole flight, so the flight gathers speed and isn't even. Stopped or
    /// not, the caller gets exactly one answer.
    /// </summary>
    [Theory]
    [InlineData(false, 20)]
    [InlineData(true, 2.5f)]
    public void Who_is_flicked_away_flies_with_a_trail_and_its_caller_always_hears_of_the_end(bool isStopped, float expected)
    {
        // The view is set to the child named Model, apart from the actor's own transform, because
        // it is the view that flies and that the trail is attached to.
        MonoActor villain = AddPerformer("Cacklor", Vector3.Zero,
            performer => performer.Add<ActorViewComponent>(it => it.view = performer.Find("Model")!.Transform));
        var flick = Give<ITargetedEphemeralBehaviour<(TrailRenderer, ParticleSystem, Vector3, float), Unit>>(
            villain, new TargetedEphemeralFlickDestroyBehaviourSo { isFalling = Act, soundMapSo = new SoundMapSo { Name = "whee" } });
        int answers = 0;
        flick.Activate((new SceneObject("Trail").Add<TrailRenderer>(), new SceneObject("Dust").Add<ParticleSystem>(), 2 * Vector3.UnitX, 1))
            .Subscribe(_ => answers++);
        Stage.Run(0.5f);
        Assert.Equal((0, false, "whee"), (answers, villain.Get<Collider>()!.Enabled, Heard(villain).Single()));
        if (isStopped)
        {
            flick.Stop();
        }

        Stage.Run(0.6f);
        Transform view = villain.Get<ActorViewComponent>()!.View;
        Assert.Equal((1, view), (answers, PlaySet.FindAll<TrailRenderer>().Single().Transform.Parent));
        Assert.Equal(expected, view.Position.X, 0.5f);
    }

    [Fact]
    public void Legs_run_on_the_spot_and_who_stands_still_is_in_the_way_until_it_may_walk_again()
    {
        PlaySet.Create("Ground").Add<NavSurface>();
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, performer =>
        {
            performer.Add<NavAgent>();
            // The obstacle starts disabled, so finding it enabled later shows that the standing
            // behaviour switched it on.
            performer.Add<NavObstacle>(it => it.Enabled = false);
            performer.Add<MovementComponent>();
        });
        ISimpleBehaviour run = Give<ISimpleBehaviour>(kippo, new SimpleRunInPlaceBehaviourSo());
        run.Activate();
        Stage.Run(0.2f);
        Assert.Equal((2.5f, "Walk"),
            (kippo.Get<AnimatorComponent>()!.GetFloat("walkSpeed"), kippo.Get<AnimatorComponent>()!.Animator.CurrentState().Name));
        run.Stop();
        Assert.Equal(0, kippo.Get<AnimatorComponent>()!.GetFloat("walkSpeed"));

        ISimpleBehaviour stand = Give<ISimpleBehaviour>(kippo, new SimpleDeactivateMovementBehaviourSo());
        kippo.Get<MovementComponent>()!.WalkTo(new Vector3(5, 0, 0)).Subscribe();
        Stage.Run(0.3f);
        stand.Activate();
        Vector3 place = kippo.Transform.Position;
        Stage.Run(0.3f);
        Assert.Equal((place, true), (kippo.Transform.Position, kippo.Get<NavObstacle>()!.Enabled));
        stand.Stop();
        // The walk is ordered anew after Stop, since the test doesn't count on the interrupted one
        // going on by itself.
        kippo.Get<MovementComponent>()!.WalkTo(new Vector3(5, 0, 0)).Subscribe();
        Stage.Run(0.3f);
        Assert.True(kippo.Transform.Position.X > place.X);
    }

    [Fact]
    public void Wings_beat_as_fast_as_their_owner_flies_whoever_let_them_rest_or_beat_before()
    {
        // The component takes its parameter names from its fields. Here isAsleep serves as the
        // flying flag and arm as the blend value, so a true isAsleep means that the wings beat.
        MonoActor bird = AddPerformer("Bird", Vector3.Zero, performer => performer.Add<HummeraWingsComponent>(it =>
            (it.wingsAnimator, it.flyingBoolName, it.flapBlendFloatName) = (performer.GetInChildren<Animator>(), "isAsleep", "arm")));
        ISimpleBehaviour beat = Give<ISimpleBehaviour>(bird, new HummeraWingsBehaviourSo());
        HummeraWingsComponent wings = bird.Get<HummeraWingsComponent>()!;
        beat.Activate();
        // Five units in one second at an even pace is a speed of 5, which has to show as a blend
        // value of 0.5.
        bird.Transform.MoveTo(new Vector3(5, 0, 0), 1).Ease(Ease.Linear);
        Stage.Run(0.5f);
        Assert.Equal((true, 0.5f), (IsFlying(), MathF.Round(wings.wingsAnimator!.GetFloat("arm"), 2)));

        // The flag is changed behind the behaviour's back, once before a repeated Activate and
        // once before a repeated Stop. Both must set it again and not skip the work because they
        // have already run.
        wings.SetIsFlying(false);
        beat.Activate();
        Assert.True(IsFlying());
        beat.Stop();
        wings.SetIsFlying(true);
        beat.Stop();
        Assert.False(IsFlying());

        bool IsFlying() => wings.wingsAnimator!.GetBool("isAsleep");
    }

    /// <summary>
    /// Null means that the eyes roam, and a vector is the point they were last told to look at.
    /// Being nullable keeps a target at the origin apart from no target.
    /// </summary>
    private sealed class Eyes : Component, ILookAtComponent
    {
        public Vector3? Target { get; private set; }

        public void SetTarget(Vector3 point) => Target = point;

        public void LookAround() => Target = null;
    }
}

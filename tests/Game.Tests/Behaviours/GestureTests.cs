/*
 * Covers behaviours that play an animation or a sound once and report back to their caller.
 * Mappings tie sounds, particles, traits and emitted events to phases of the animation, and the
 * tests read both the stream that Activate returns and the state of the actor. Further tests cover
 * the conditions under which an animation may start at all and a random choice that has to stay
 * the same for one actor.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Tests.Behaviours;

public sealed class GestureTests : BehaviourTest
{
    private readonly Trait happy = new() { Name = "Happy" };
    private readonly SoundId yay = new() { Name = "yay" };

    [Fact]
    public void Things_happen_at_their_moments_of_an_animation_and_anew_in_each_run()
    {
        MonoActor kippo = AddPerformer("Kippo", new Vector3(2, 0, 0));
        var release = new BehaviourEmission { Name = "release" };
        var end = new BehaviourEmission { Name = "end" };
        var sparks = new SceneObject("Sparks").Add<ParticleSystem>(it => it.bursts = [new ParticleBurst(5)]);
        var asset = new EphemeralAnimationDrivenBehaviourSo
        {
            animationTrigger = Act,
            behaviourEmissionMappings =
            [
                new()
                {
                    // The moment is halfway through the animation: nothing has been told at 0.4 s,
                    // and everything in this mapping has happened by 0.6 s.
                    animationPhase = AnimationPhase.Update,
                    emitNormalizedTime = true,
                    normalizedTime = 0.5f,
                    emitEvent = release,
                    playSounds = [yay],
                    playSoundGroups = ["cheer"],
                    spawnParticles = [new() { particle = sparks, offset = Vector3.UnitY }],
                    addTraits = [happy],
                },
                new() { animationPhase = AnimationPhase.EndedNaturally, emitEvent = end, removeTraits = [happy] },
            ],
        };
        IEmittingBehaviour act = Give<IEmittingBehaviour>(kippo, asset);
        // The second round shows that the mapping is armed again by each Activate. The sound and
        // the sound group add one entry each, so the list holds 2 and then 4.
        for (int round = 1; round <= 2; round++)
        {
            List<BehaviourEmission> told = [];
            bool isOver = false;
            act.Activate().Subscribe(told.Add, _ => isOver = true);
            Stage.Run(0.4f);
            Assert.Empty(told);
            Stage.Run(0.2f);
            Assert.Equal([release], told);
            Assert.Equal((true, 2 * round), (kippo.Has(happy), Heard(kippo).Count));
            // The actor's place (2, 0, 0) plus the offset of one unit up. Single also proves that
            // the copy from the round before is gone.
            Assert.Equal(new Vector3(2, 1, 0), PlaySet.FindAll<ParticleSystem>().Single().Transform.Position);
            Stage.Run(1.5f);
            Assert.Equal((true, false), (isOver, kippo.Has(happy)));
            Assert.Equal([release, end], told);
            Assert.Empty(PlaySet.FindAll<ParticleSystem>());
        }

        // By its other kind it is the same behaviour, and answers at the end.
        int answers = 0;
        kippo.GetActorBehaviours<IPlayOnceBehaviour>().Single().Activate().Subscribe(_ => answers++);
        Stage.Run(0.6f);
        // Stopped at 0.6 s, after the trait was added and before the natural end that would remove
        // it. The trait therefore stays and the caller gets no answer.
        act.Stop();
        Stage.Run(1);
        Assert.Equal((0, true), (answers, kippo.Has(happy)));
    }

    /// <summary>
    /// The actor stands in Body.Idle. An empty list sets no condition. All needed states must hold
    /// at once, so Idle together with Walk can't be met, while a single forbidden state that holds
    /// is enough to prevent the wave.
    /// </summary>
    [Theory]
    [InlineData("", "", true)]
    [InlineData("Body.Idle", "", true)]
    [InlineData("Body.Idle,Body.Walk", "", false)]
    [InlineData("", "Body.Walk", true)]
    [InlineData("", "Body.Idle", false)]
    public void It_waves_only_when_it_has_time_and_either_way_its_caller_goes_on(string needed, string forbidden, bool waves)
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        IPlayOnceBehaviour wave = Give<IPlayOnceBehaviour>(kippo, new EphemeralAnimationBehaviourSo
        {
            reactionTrigger = "Act",
            stopTrigger = "StopAct",
            mustBeInStates = [.. needed.Split(',', StringSplitOptions.RemoveEmptyEntries)],
            blackListOfStates = [.. forbidden.Split(',', StringSplitOptions.RemoveEmptyEntries)],
            associatedTrait = happy,
            soundEvents = [new() { soundId = yay, eventTiming = new() { eventTimingType = EventTiming.EventTimingType.OnStart } },
                new() { soundId = new SoundId() }],
        });
        Stage.Step();
        int answers = 0;
        // The trait is added before the start because the wave lasts only as long as the actor has
        // it; taking it away below ends the wave.
        kippo.AddTrait(happy);

        wave.Activate().Subscribe(_ => answers++);
        Stage.Run(0.3f);
        Animator animator = kippo.Get<AnimatorComponent>()!.Animator;
        // A wave that may not start answers anyway, so its caller isn't left waiting. Only yay is
        // heard, since the second sound event has no start timing.
        Assert.Equal((waves ? 0 : 1, waves ? "Act" : "Idle", waves ? "yay" : ""),
            (answers, animator.CurrentState().Name, string.Join(' ', Heard(kippo))));
        kippo.RemoveTrait(happy);
        Stage.Run(0.1f);
        Assert.Equal((1, "Idle"), (answers, animator.CurrentState().Name));
    }

    [Fact]
    public void One_actor_keeps_the_animation_that_chance_gave_it()
    {
        // Act can be played and Unknown can't, so the emission tells which of the two was drawn:
        // "acted" or "did not".
        var strategy = new GetAnimationStrategyRandomSo { animationsList = [Act, Unknown] };
        AnimationPhase[] phases = [AnimationPhase.EndedNaturally, AnimationPhase.CouldNotActivate];
        BehaviourEmission[] emissions = [new() { Name = "acted" }, new() { Name = "did not" }];
        var asset = new EphemeralAnimationStrategyDrivenBehaviourSo
        {
            animationStrategy = strategy,
            behaviourEmissionMappings =
                [.. phases.Zip(emissions,
                    (phase, emission) => new AnimationToBehaviourEmissionMapping { animationPhase = phase, emitEvent = emission })],
        };
        var seen = new HashSet<BehaviourEmission>();
        for (int i = 0; i < 12; i++)
        {
            // All actors share one asset, so the choice has to be kept for each actor and not in
            // the asset.
            IEmittingBehaviour act = Give<IEmittingBehaviour>(AddPerformer("Kippo", new Vector3(i, 0, 0)), asset);
            List<BehaviourEmission> told = [];
            act.Activate().Subscribe(told.Add);
            Stage.Run(1.2f);
            act.Activate().Subscribe(told.Add);
            Stage.Run(1.2f);
            // Exactly two entries, both alike: one for each run, with the same animation drawn.
            Assert.Equal([told[0], told[0]], told);
            seen.Add(told[0]);
        }

        // Both outcomes have to turn up among the twelve actors, or the choice wouldn't be a
        // random one.
        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void A_word_is_said_at_once_and_done_a_frame_later()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        int answers = 0;
        Give<IPlayOnceBehaviour>(kippo, new PlaySoundBehaviourSo { soundId = yay }).Activate().Subscribe(_ => answers++);
        // The sound is there before any step, while the answer needs one. A caller that chains on
        // the answer therefore goes on in a later frame.
        Assert.Equal(("yay", 0), (Heard(kippo).Single(), answers));
        Stage.Step();
        Assert.Equal(1, answers);
    }
}

/*
 * Switches lasting states on and off: composed traits, sounds and particles, animation variants,
 * tagged traits, hiding and the visibility of parts. The usual path is to add a behaviour to an
 * actor, activate it, run the stage, stop it and compare. Several tests also call Activate twice
 * or Stop too early, because a state must neither pile up nor undo what it didn't start. The last
 * test drives an UpdateUntilStream directly, without an actor.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Behaviours;

public sealed class OwnStateTests : BehaviourTest
{
    private readonly Trait brave = new() { Name = "Brave" };
    private readonly Trait shy = new() { Name = "Shy" };

    [Fact]
    public void A_composed_state_has_its_traits_sounds_and_particles_only_while_it_lasts()
    {
        // Also things without a voice of their own.
        MonoActor lantern = AddActor("Lantern", Vector3.Zero);
        List<PlayingSound> hums = Listen("hum");
        // This system is the pattern handed to the behaviour; the one in the play set is looked up
        // after the state has been given.
        var sparks = new SceneObject("Sparks").Add<ParticleSystem>(it => (it.ratePerSecond, it.loops) = (30, true));
        ISimpleBehaviour state = Give<ISimpleBehaviour>(lantern, new ComposableSimpleBehaviourSo
        {
            traits = [brave],
            soundGroups = ["hum"],
            particles = [new() { particleSystem = sparks, anchor = "drag",
                particleSystemStopBehaviour = ComposableSimpleBehaviour.StopMode.StopEmittingAndClear }],
        });
        Stage.Run(0.2f);
        ParticleSystem placed = PlaySet.FindAll<ParticleSystem>().Single();
        // Before activation the particles are already in place at "drag", but none are out and
        // nothing hums.
        Assert.Equal((0, 0, lantern.Place("drag")), (placed.Count, hums.Count, placed.Transform.Position));

        state.Activate();
        // The second call must change nothing: a single hum is expected below, and one Stop ends
        // it all.
        state.Activate();
        Stage.Run(0.3f);
        // At 30 a second, 0.3 s give about 9 particles; more than 3 is asked, which leaves room
        // for a late start.
        Assert.Equal((true, lantern.Transform, true), (lantern.Has(brave), Assert.Single(hums).Origin, placed.Count > 3));
        state.Stop();
        // Particles already out vanish at once because of StopEmittingAndClear; the check after
        // 0.2 s shows that no new ones follow.
        Assert.Equal((false, false, 0), (lantern.Has(brave), hums[0].IsPlaying, placed.Count));
        Stage.Run(0.2f);
        Assert.Equal(0, placed.Count);
    }

    [Fact]
    public void Variants_of_an_animation_take_turns()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        var asset = new ComposableBlendTreeAnimationBehaviourSo { blendTreeParameter = "arm", maxParameterValue = 3 };
        var chosen = Give<ITargetedBehaviour<float, bool>>(kippo, asset);
        // The same object can hold a chosen variant or change by itself, depending on the
        // interface through which it is activated.
        var changing = (ISimpleBehaviour)chosen;
        chosen.Activate(2);
        // Long enough for several changes, so a steady 2 shows that a chosen variant isn't
        // replaced.
        Stage.Run(20);
        Assert.Equal(2, Arm());

        chosen.Stop();
        changing.Activate();
        HashSet<float> seen = [];
        // Moves the samples to 4.9 s, 9.9 s, 14.9 s and so on, where the parameter rests on a
        // whole number and isn't gliding to the next.
        Stage.Run(4.9f);
        for (int i = 0; i < 30; i++)
        {
            seen.Add(Arm());
            Stage.Run(5);
        }

        // Thirty samples must show all of 0 to 3 and nothing between, so maxParameterValue itself
        // is among the variants.
        Assert.Equal([0, 1, 2, 3], seen.Order());

        // Also in the middle of a change.
        Stage.Run(0.2f);
        // It is now 155.1 s since the changes began, just after one has started. The choice must
        // win over it, and 7 is taken although maxParameterValue is 3.
        chosen.Activate(7);
        Stage.Run(2);
        Assert.Equal(7, Arm());

        float Arm() => kippo.Get<AnimatorComponent>()!.GetFloat("arm");
    }

    [Fact]
    public void A_state_is_switched_by_tags_and_several_behaviours_come_as_one()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, it => it.Add<TraitBehaviours>(states => states.mappings =
        [
            new() { trait = brave, behaviourTags = [new() { Name = "Courage" }] },
            new() { trait = shy, behaviourTags = [new() { Name = "Hide" }] },
        ]));
        ISimpleBehaviour courage = new BehaviourDescriptor { mustHaves = [new() { Name = "Courage" }] }.Run<ISimpleBehaviour>(kippo).Behaviour!;
        kippo.AddTrait(brave);
        // The trait came from outside and the state was never activated, so this Stop must leave
        // it. After Activate, the same call removes it.
        courage.Stop();
        Assert.True(kippo.Has(brave));
        courage.Activate();
        courage.Stop();
        Assert.Equal((false, false), (kippo.Has(brave), kippo.Has(shy)));

        int before = kippo.GetActorBehaviours<ISimpleBehaviour>().Count;
        new Bravonauts.Behaviours.BehaviourCollection
        {
            behaviours = [new SimpleTraitBehaviourSo(),
            new Bravonauts.Behaviours.BehaviourCollection { behaviours = [new SimpleTraitBehaviourSo()] }]
        }
            .AddActorBehaviour(kippo, PlaySet.Container);
        // One behaviour lies in the outer collection and one in the nested one, which makes 2; the
        // collections themselves don't count.
        Assert.Equal(before + 2, kippo.GetActorBehaviours<ISimpleBehaviour>().Count);
    }

    [Fact]
    public void It_vanishes_with_its_shadow_and_comes_back()
    {
        SpriteRenderer blot = new SceneObject("Shadow").Add<SpriteRenderer>();
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, it =>
        {
            it.Add<ActorShadowComponent>(shadow => shadow.shadowPrefab = blot);
            it.Add<DeactivateBehaviour>();
        });
        Stage.Run(0.1f);
        SpriteRenderer shadow = PlaySet.FindAll<SpriteRenderer>().Single();
        DeactivateBehaviour hide = kippo.Get<DeactivateBehaviour>()!;
        // Stopping what was never hidden changes nothing.
        hide.Stop();
        Assert.Equal((true, true), (kippo.SceneObject.ActiveSelf, shadow.Enabled));
        hide.Activate();
        // Hiding isn't counted: after two calls a single Stop brings him back.
        hide.Activate();
        Assert.Equal((false, false), (kippo.SceneObject.ActiveSelf, shadow.Enabled));
        Stage.Run(0.5f);
        hide.Stop();
        Stage.Run(0.1f);
        Assert.Equal((true, true), (kippo.SceneObject.ActiveSelf, shadow.Enabled));
    }

    [Fact]
    public void Parts_are_seen_by_traits()
    {
        // Two parts follow the same trait in opposite ways, so exactly one of them is seen at a
        // time.
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, it => it.Add<TraitToVisibility>(parts => parts.traitMaps =
        [
            new() { trait = brave, visibleWhenTrue = true, renderers = [it.Add<MeshRenderer>()] },
            new() { trait = brave, visibleWhenTrue = false, renderers = [it.Add<SpriteRenderer>()] },
        ]));
        Stage.Run(0.1f);
        Assert.Equal((false, true), (kippo.Get<MeshRenderer>()!.Enabled, kippo.Get<SpriteRenderer>()!.Enabled));
        kippo.AddTrait(brave);
        // No step lies between adding the trait and looking, so the renderers have to follow at
        // once.
        Assert.Equal((true, false), (kippo.Get<MeshRenderer>()!.Enabled, kippo.Get<SpriteRenderer>()!.Enabled));
    }

    [Fact]
    public void An_update_goes_on_until_its_condition_or_a_cancel()
    {
        int steps = 0;
        List<bool> answers = [];
        var cancel = new Subject<bool>();
        // The condition compares with ==, so it has to be tested after each update; a skipped test
        // would let the count run past 3.
        UpdateUntilStream walk = new UpdateUntilStream().Update(() => steps++).Until(() => steps == 3).Cancel(cancel);
        walk.Stream().Subscribe(answers.Add);
        Stage.Run(0.2f);
        // Exactly 3 after 0.2 s shows that the updates end with the condition.
        Assert.Equal(3, steps);
        // The same object is used again after a reset. This time the answer is the value sent
        // through cancel, false, and the count stands at 0 afterwards.
        walk.Reset(() => steps = 0).Stream().Subscribe(answers.Add);
        Stage.Run(0.1f);
        cancel.OnNext(false);
        Assert.Equal([true, false], answers);
        Assert.Equal(0, steps);
    }
}

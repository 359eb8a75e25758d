/*
 * Checks how an animator component starts animations, reports their phases, blends hold poses and
 * turns traits into animator switches. Most tests take a performer from AddAnimated, trigger the
 * one-second Act and compare the phases that Listen collects in the shared list. As several
 * streams may write into that list, a test clears it before a new round. The run times are chosen
 * to fall just before or after a known end, so changing the clip's length would upset them.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Behaviours;

public sealed class AnimatorComponentTests : BehaviourTest
{
    private readonly List<string> reports = [];

    [Fact]
    public void A_state_reports_from_its_beginning_to_its_end_and_ends_early_when_it_is_left()
    {
        AnimatorComponent animator = AddAnimated();
        Listen(animator.TriggerAnimation(Act));
        Stage.Run(1.2f);
        Assert.Equal(["Started", "Update", "EndedNaturally", "over"], reports);

        reports.Clear();
        IDisposable listening = Listen(animator.TriggerAnimation(Act));
        Stage.Run(0.5f);
        // Giving up the subscription is what ends the state early. The disposed listener hears no
        // more, so the last phase is caught on the component's common stream, which does not
        // complete and therefore adds no "over".
        listening.Dispose();
        Listen(animator.AnimationEmittedStream);
        Stage.Run(0.1f);
        Assert.Equal(["Started", "Update", "EndedEarly"], reports);
    }

    [Fact]
    public void Who_plays_it_again_does_not_take_the_end_of_the_last_time_for_his_own()
    {
        AnimatorComponent animator = AddAnimated();
        IDisposable last = animator.TriggerAnimation(Act).Subscribe(static _ => { });
        Stage.Run(0.5f);
        // The early end of this first round is still on its way when the second request comes; it
        // must not appear among the second one's reports.
        last.Dispose();
        Stage.Step();
        Listen(animator.TriggerAnimation(Act));
        Stage.Run(1.4f);
        Assert.Equal(["Started", "Update", "EndedNaturally", "over"], reports);
    }

    [Fact]
    public void Who_asks_for_what_plays_already_hears_of_it_to_its_natural_end()
    {
        AnimatorComponent animator = AddAnimated();
        List<string> first = [];
        animator.TriggerAnimation(Act).Select(report => $"{report.AnimationPhase}").DistinctUntilChanged().Subscribe(first.Add);
        Stage.Run(0.2f);
        // Joins 0.2 s into the clip, so it hears no start. At 0.9 s it has only updates and at 1.1
        // s the end; had the request restarted the clip, the end would have come at 1.2 s.
        Listen(animator.TriggerAnimation(Act));
        Stage.Run(0.7f);
        Assert.Equal(["Update"], reports);
        Stage.Run(0.2f);
        Assert.Equal(["Update", "EndedNaturally", "over"], reports);
        Assert.Equal(["Started", "Update", "EndedNaturally"], first);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_state_can_give_the_actor_traits_while_it_plays_or_for_good(bool removeAtExit)
    {
        Trait busy = new();
        AnimatorController controller = new AnimatorController { Name = "Bell" }.Bools("rings");
        AnimatorLayer layer = controller.AddLayer("Body");
        AnimatorState still = layer.AddState("Still");
        // The clip loops, so the state ends only when the switch goes off, not by running out.
        AnimatorState rings = layer.AddState("Rings", Clip.Named("Ring", 1).Looping())
            .Hook(() => new StateMachineTraitAdder { traitsToAdd = [busy], removeAtExit = removeAtExit });
        // Both transitions take no time, so one step after each change of the switch is enough to
        // enter or leave the state.
        still.To(rings).When("rings").Over(0);
        rings.To(still).WhenNot("rings").Over(0);
        Animator animator = AddAnimated().Animator;
        // The animator sits on the model, a child of the actor, so the actor is searched for
        // upwards.
        IActor actor = animator.GetInParents<IActor>()!;
        animator.controller = controller;
        Stage.Step();
        Assert.False(actor.Has(busy));
        animator.SetBool("rings", true);
        Stage.Step();
        Assert.True(actor.Has(busy));
        animator.SetBool("rings", false);
        Stage.Step();
        Assert.Equal(!removeAtExit, actor.Has(busy));
    }

    [Fact]
    public void What_cannot_begin_says_so_at_once_or_when_nothing_has_come()
    {
        AnimatorComponent animator = AddAnimated();
        // The controller has no trigger of this name, so the refusal comes at once, without any
        // stage time.
        Listen(animator.TriggerAnimation(Unknown));
        Assert.Equal(["CouldNotActivate", "over"], reports);

        reports.Clear();
        var other = new AnimatorStateId { Name = "Other" };
        // The trigger exists, but the state it starts reports another identifier. The component
        // waits in vain and gives up between 0.35 and 0.45 s, logging the name it waited for.
        Listen(animator.TriggerAnimation(new() { animatorStateId = other, startTrigger = "Act", stopTrigger = "StopAct" }));
        Stage.Run(0.35f);
        Assert.Empty(reports);
        Stage.Run(0.1f);
        Assert.Equal(["CouldNotActivate", "over"], reports);
        Assert.Contains(Messages,
            message => message.Text.StartsWith("catching timeout: ", StringComparison.Ordinal)
                && message.Text.EndsWith(" for Other", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(0.4f, 1)]
    [InlineData(1.5f, 0)]
    public void A_moment_of_an_animation_comes_once_or_never(float moment, int times)
    {
        int moments = 0;
        bool isOver = false;
        // The time is a share of the clip: 0.4 of one second comes after the check at 0.35 s,
        // while 1.5 lies beyond the end and never comes. The stream completes in both cases.
        AddAnimated().ValidAnimationEmissionStreamFromNormalizedTime(new() { animTrigger = Act, normalizedTime = moment })
            .Subscribe(_ => moments++, _ => isOver = true);
        Stage.Run(0.35f);
        Assert.Equal(0, moments);
        Stage.Run(1.2f);
        Assert.Equal((times, true), (moments, isOver));
    }

    [Fact]
    public void The_newest_request_poses_the_arm_and_the_older_one_gets_it_back()
    {
        AnimatorComponent animator = AddAnimated();
        // The controller has no "tail", so a pose may name an unknown parameter without failing.
        animator.SetHoldAnimation([new("arm", 0.3f), new("tail", 1)], "cup");
        animator.SetHoldAnimation([new("arm", 1)], "hat");
        // A key can hold only one request at a time; asking again under the same key throws.
        Assert.Throws<InvalidOperationException>(() => animator.SetHoldAnimation([], "hat"));
        // The pose blends over about 0.25 s: halfway, at 0.125 s, the arm is at 0.5 on its way
        // from 0 to 1.
        Stage.Run(0.125f);
        Assert.Equal(0.5f, animator.GetFloat("arm"), 0.05f);
        Stage.Run(0.15f);
        Assert.Equal((1, true), (animator.GetFloat("arm"), animator.Animator.GetBool("isHoldingItem")));

        animator.RemoveHoldAnimation("hat");
        // Removing a request that is already gone must do nothing, and the older "cup" must
        // survive it.
        animator.RemoveHoldAnimation("hat");
        Stage.Run(0.3f);
        Assert.Equal((0.3f, true), (animator.GetFloat("arm"), animator.Animator.GetBool("isHoldingItem")));
        animator.RemoveHoldAnimation("cup");
        Stage.Run(0.3f);
        Assert.Equal((0, false), (animator.GetFloat("arm"), animator.Animator.GetBool("isHoldingItem")));
    }

    [Fact]
    public void A_trait_is_a_switch_that_puts_others_off()
    {
        var asleep = new Trait();
        var map = new TraitToAnimatorMapSo
        {
            traitMapVos = [new() { Trait = asleep, ParamName = "isAsleep", Negates = ["isSeated",
            "hasWings"] }, new() { Trait = asleep, ParamName = "flies" }]
        };
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, it => it.Get<AnimatorComponent>()!.traitToAnimatorMapSo = map);
        Stage.Step();
        Animator animator = kippo.Get<AnimatorComponent>()!.Animator;
        animator.SetBool("isSeated", true);
        kippo.AddTrait(asleep);
        Assert.Equal((true, false), (animator.GetBool("isAsleep"), animator.GetBool("isSeated")));
        // Switched on again while the trait is there, to show that losing the trait clears only
        // "isAsleep" and leaves the negated switch alone.
        animator.SetBool("isSeated", true);
        kippo.RemoveTrait(asleep);
        Assert.Equal((false, true), (animator.GetBool("isAsleep"), animator.GetBool("isSeated")));
    }

    private AnimatorComponent AddAnimated()
    {
        AnimatorComponent animator = AddPerformer("Kippo", Vector3.Zero).Get<AnimatorComponent>()!;
        // Gives the new performer time to start before the first request.
        Stage.Run(0.1f);
        return animator;
    }

    /// <summary>
    /// Updates repeat from frame to frame, so equal neighbours are merged and a whole animation
    /// gives one entry per phase. Completion adds "over", which tells a finished stream from one
    /// that is only silent.
    /// </summary>
    private IDisposable Listen(Observable<AnimationDataVo> stream) =>
        stream.Select(report => $"{report.AnimationPhase}").DistinctUntilChanged().Subscribe(reports.Add, _ => reports.Add("over"));
}

/*
 * Checks steps that an actor carries out: turning to a point, doing one of several behaviours, and
 * diving within a sequence. Each test creates its steps, lets the stage step once, and then
 * subscribes to DoAction, whose value tells that the step is done. The nested Trick stands for a
 * behaviour that ends at once, so its runs can be counted without letting time pass.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Steps;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Steps;

public sealed class ActorStepTests : CastingTest
{
    [Fact]
    public void It_turns_to_the_nearest_point_and_stays_upright()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Transform Point(Vector3 place)
        {
            return PlaySet.Create("Point", place).Transform;
        }

        // The second point is nearer, about 5.4 away against 9. Its height of 5 must not tilt the
        // actor, hence the expected level direction along x.
        var step = New<FacePointClosestPointInCollectionActorAction>(it => it.targets = [Point(new Vector3(0, 0, 9)), Point(new Vector3(2, 5, 0))]);
        Stage.Step();
        step.DoAction(kippo).Subscribe();
        Stage.Run(0.2f);
        Assert.True(Vector3.Distance(Vector3.UnitX, kippo.Transform.Forward) < 0.01f, $"{kippo.Transform.Forward}");
    }

    [Fact]
    public void It_does_one_of_several_things_and_never_the_same_twice_in_a_row()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero,
            template => Array.ForEach(["Hop", "Spin"], name => template.Add<Trick>(it => it.tag = name)));
        Trick[] tricks = [.. kippo.SceneObject.GetAll<Trick>()];
        var either = New<DoRandomBehaviourActorAction>(it => (it.behaviours, it.nonRepeating) = ([Can.Do("Hop"), Can.Do("Spin")], true));
        var only = New<DoRandomBehaviourActorAction>(it => (it.behaviours, it.nonRepeating) = ([Can.Do("Hop")], true));
        var unable = New<DoRandomBehaviourActorAction>(it => (it.behaviours, it.nonRepeating) = ([Can.Do("Hop"), Can.Do("Fly")], true));
        Stage.Step();
        int done = 0;
        for (int i = 0; i < 6; i++)
        {
            either.DoAction(kippo).Subscribe(_ => done++);
        }

        // Six runs without a repeat must alternate between the two, which gives three each
        // whichever came first.
        Assert.Equal((6, 3, 3), (done, tricks[0].Times, tricks[1].Times));
        only.DoAction(kippo).Subscribe(_ => done++);
        only.DoAction(kippo).Subscribe(_ => done++);
        // With a single behaviour to choose from, the second run would be a repeat: it still
        // reports that it is done, but Hop goes up by just one, from 3 to 4.
        Assert.Equal((8, 4), (done, tricks[0].Times));

        // What it can't do takes its turn all the same.
        for (int i = 0; i < 6; i++)
        {
            unable.DoAction(kippo).Subscribe(_ => done++);
        }

        // No Trick is tagged Fly, yet it uses up three of the six turns. Hop gets the other three,
        // from 4 to 7, and all six runs are done.
        Assert.Equal((14, 7), (done, tricks[0].Times));
    }

    [Fact]
    public void It_dives_and_comes_up_again_and_a_row_waits_for_that()
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(0, 3, 0));
        IActorActionActivityComponent row = New<SequenceActorAction>(it => it.actionObjects =
        [
            New<ResurfaceActorAction>().SceneObject,
            New<WaitForSecondsActorAction>(wait => wait.duration = 0.5f).SceneObject,
        ]);
        Stage.Step();
        bool isDone = false;
        row.DoAction(kippo).Subscribe(_ => isDone = true);
        Stage.Run(0.45f);
        Assert.Equal(1, kippo.Transform.Position.Y, 0.01f);
        Stage.Run(0.8f);
        // At 1.25 seconds the actor is still below its starting height of 3. The row is done by
        // 1.75 seconds, because the wait of 0.5 seconds comes after the dive.
        Assert.Equal(2.175f, kippo.Transform.Position.Y, 0.01f);
        Assert.False(isDone);
        Stage.Run(0.5f);
        Assert.True(isDone);
    }

    private sealed class Trick : Component, IPlayOnceBehaviour
    {
        public string tag = "";

        public int Times { get; private set; }

        /// <summary>
        /// Built at each read, since tag is set after construction and an initializer would miss
        /// it.
        /// </summary>
        public IReadOnlySet<IBehaviourTag> Tags => new HashSet<IBehaviourTag> { new BehaviourTag(tag) };

        /// <summary>
        /// Counts at the call, not at the subscription, and returns a stream that gives its value
        /// at once.
        /// </summary>
        public Observable<Unit> Activate()
        {
            Times++;
            return Observable.Return(Unit.Default);
        }

        public void Stop() { }
    }
}

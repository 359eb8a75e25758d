/*
 * Starts two kinds of line movement and a pull on a real figure, lets stage time pass and reads
 * the line renderers, the animator and the answers that come back. The movements run inside
 * Stage.Run, so the length of each run decides which moment is checked.
 */
using R3;

namespace Bravonauts.Content.Tests.Figures;

/// <summary>What Kippo does with its yarn, in a play-set and with its real movements.</summary>
public sealed class YarnTests : MeadowTest
{
    private readonly MonoActor kippo;

    public YarnTests()
        : base(Heroes.Kippo)
    {
        kippo = Actors[0];
    }

    /// <summary>
    /// A line whose two ends coincide counts as drawn in, even if its renderer is still enabled.
    /// </summary>
    private bool HasLineOut =>
        kippo.SceneObject.GetAllInChildren<LineRenderer>()
            .Any(line => line.Enabled && line.PointCount == 2 && line.GetPoint(0) != line.GetPoint(1));

    [Fact]
    public void It_jumps_on_a_line_and_is_itself_again()
    {
        // Counts arrivals rather than noting one, so that a second answer would show as 2.
        int arrivals = 0;
        Can.Do("WebJump").Run<IMoveToBehaviour>(kippo).Behaviour!.Activate(new Vector3(2, 0, 0)).Subscribe(there => arrivals += there ? 1 : 0);
        Stage.Run(0.4f);
        Assert.Equal((true, "Riding a line"), (HasLineOut, kippo.SceneObject.GetInChildren<Animator>()!.CurrentState().Name));
        Stage.Run(2);
        Assert.Equal((1, false, "Idle"), (arrivals, HasLineOut, kippo.SceneObject.GetInChildren<Animator>()!.CurrentState().Name));
    }

    [Fact]
    public void It_pulls_things_in_and_holds_them_on_a_line()
    {
        // The ball starts four units away, so a distance below 2 proves that it was moved.
        SceneObject ball = Stage.Scenes.Active.Create("Ball", new Vector3(4, 0.5f, 0));
        List<bool> answers = [];
        Can.Do("ShootAndPull").Run<ITargetedEphemeralBehaviour<(Transform, Vector3), bool>>(kippo).Behaviour!.Activate((ball.Transform,
            Vector3.Zero)).Subscribe(answers.Add);
        Stage.Run(0.4f);
        Assert.True(HasLineOut);
        Assert.True(kippo.SceneObject.GetInChildren<Animator>()!.GetBool("isShooting_RightHand"));
        Stage.Run(1);
        Assert.Equal([true], answers);
        Assert.True(Vector3.Distance(ball.Transform.Position, kippo.Transform.Position) < 2);

        var goal = new Vector3(4, 3, 0);
        var brought = new Subject<Unit>();
        Can.Do("WebGrab").Run<ILineGrabBehaviour>(kippo).Behaviour!.Activate((goal, Observable.Return(goal), brought))
            .Subscribe(_ => answers.Add(true));
        Stage.Run(1);
        Assert.True(HasLineOut);
        // The line is still out after a second; this signal is what ends the grab.
        brought.OnNext(Unit.Default);
        brought.OnCompleted();
        Stage.Run(0.5f);
        // One answer is left from the pull, so 2 means that the grab gave exactly one.
        Assert.Equal((2, false), (answers.Count, HasLineOut));
    }
}

/*
 * Checks lines shot from an actor's hand: their flight, their hold on a target, their sag and how
 * they are drawn in, and the behaviours that grab, pull or throw with them. A test fires through
 * the hero's components, lets stage time pass and then reads the points of the LineRenderer. The
 * hero is built at first use and shared by the helper properties, so all of them speak of the same
 * hand. In the WebController tests point 0 is the far end and point 1 the end in the hand.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Behaviours;

/// <summary>The lines that one sees, and the things that come along on them.</summary>
public sealed class SlungLineTests : BehaviourTest
{
    private static readonly Vector3 Goal = new(4, 5, 0);

    private readonly object me = new();

    /// <summary>
    /// The first read builds the hero through AddHero, which also runs the stage for 0.1 s; later
    /// reads return the same one.
    /// </summary>
    private MonoActor Kippo => field ??= AddHero();

    private WebController Web => Kippo.Get<WebController>()!;

    /// <summary>
    /// Searched anew at each read, hidden lines included, so a line can still be checked after it
    /// was put away. The name filter passes over the hero's other line, the one on Thread.
    /// </summary>
    private LineRenderer[] Lines =>
        [.. Kippo.SceneObject.GetAllInChildren<LineRenderer>(includeInactive: true).Where(line => line.SceneObject.Name.Contains("Yarn"))];

    private LineRenderer Line => Lines[0];

    private Vector3 Fist => Kippo.Place("rightHand");

    [Fact]
    public void A_line_flies_from_the_moving_hand_follows_its_target_and_draws_in()
    {
        int arrivals = 0;
        SceneObject ball = PlaySet.Create("Ball", Goal);
        Web.FireWeb(me, Goal, Every.LateFrame.Select(_ => ball.Transform.Position), "rightHand").Subscribe(_ => arrivals++);
        // Before any time passes the line is already visible, with both ends in the fist.
        Assert.Equal((true, Fist, Fist), (Line.SceneObject.ActiveSelf, Line.GetPoint(0), Line.GetPoint(1)));
        // The hand moves during the flight, so point 1 must be set again from the fist and not
        // kept from the moment of the shot.
        Kippo.Transform.MoveTo(new Vector3(-1, 0, 0), 0.5f);
        Stage.Run(0.1f);
        Assert.Equal(0, arrivals);
        Assert.Equal(Fist, Line.GetPoint(1));
        Assert.InRange(Line.GetPoint(0).X, 1, 3);
        Stage.Run(0.15f);
        Assert.Equal(1, arrivals);
        ball.Transform.Position = new Vector3(2, 1, 0);
        Stage.Run(0.05f);
        Assert.Equal(ball.Transform.Position, Line.GetPoint(0));

        int gone = 0;
        Web.ReleaseWeb(me).Subscribe(_ => gone++);
        Stage.Run(0.1f);
        // A plain line is drawn in from the hand: its hand end leaves the fist. The yarn in the
        // next test does the opposite.
        Assert.True(Vector3.Distance(Line.GetPoint(1), Fist) > 0.5f);
        Stage.Run(0.15f);
        Assert.Equal((1, false), (gone, Line.SceneObject.ActiveSelf));

        // What it held before means nothing to the next shot.
        Web.FireWeb(me, Goal, Every.LateFrame.Select(_ => ball.Transform.Position), "rightHand").Subscribe();
        Stage.Run(0.3f);
        Web.Stop();
        // This shot has no stream to follow. The ball is at (2, 1, 0), so an end resting at Goal
        // shows that the stopped shot's stream no longer moves it.
        Web.FireWeb(me, Goal, "rightHand").Subscribe();
        Stage.Run(0.3f);
        Assert.Equal(Goal, Line.GetPoint(0));
    }

    [Fact]
    public void Yarn_sags_lies_in_a_loop_around_its_end_and_winds_back_into_the_hand()
    {
        Web.FireWeb(me, Goal, "rightHand").Subscribe();
        // A line exists only after a first shot, so the strand is added to it here, and the second
        // shot from the same source uses that line again.
        Line.form = Line.SceneObject.Add<Strand>(strand => strand.handEnd = 1);
        Web.FireWeb(me, Goal, "rightHand").Subscribe();
        Stage.Run(0.3f);
        Vector3[] drawn = [.. Line.DrawnPoints.ToArray().Select(point => point.Position)];
        Assert.Equal(Fist, drawn[0]);
        // The middle of the yarn hangs more than 0.2 below the straight way from fist to goal.
        Assert.True(drawn[8].Y < Vector3.Lerp(Fist, Goal, 0.5f).Y - 0.2f);
        // The last ten points form the loop: each lies 0.17 from the goal, give or take 0.01.
        Assert.All(drawn[^10..], place => Assert.Equal(0.17f, Vector3.Distance(place, Goal), 0.01f));
        Web.ReleaseWeb(me).Subscribe();
        Stage.Run(0.1f);
        drawn = [.. Line.DrawnPoints.ToArray().Select(point => point.Position)];
        Assert.Equal(Fist, drawn[0]);
        // While it winds back, the hand end stays in the fist and the far end comes nearer.
        Assert.True(Vector3.Distance(Fist, drawn[^1]) < Vector3.Distance(Fist, Goal) - 0.5f);
    }

    [Fact]
    public void Each_source_has_one_line_and_a_new_shot_saves_it_from_being_drawn_in()
    {
        Web.FireWeb(me, Goal, "rightHand").Subscribe();
        Stage.Run(0.3f);
        // The new shot comes 0.1 s into the drawing in, so this release must never answer; an
        // answer would fail the test.
        Web.ReleaseWeb(me).Subscribe(_ => Assert.Fail("It was shot again."));
        Stage.Run(0.1f);
        Web.FireWeb(me, Goal, "rightHand").Subscribe();
        // A new object is another source and gets a second line, while the shot from the same
        // source above takes its old line back.
        Web.FireWeb(new object(), -Goal, "rightHand").Subscribe();
        Stage.Run(0.3f);
        LineRenderer[] lines = Lines;
        Assert.Equal([Goal, -Goal], lines.Select(line => line.GetPoint(0)));
        Assert.All(lines, line => Assert.Equal((true, Fist), (line.SceneObject.ActiveSelf, line.GetPoint(1))));
        Web.Stop();
        Assert.All(lines, line => Assert.False(line.SceneObject.ActiveSelf));

        int answers = 0;
        // Releasing a source that has no line answers at once, so a caller waiting for the answer
        // isn't left hanging.
        Web.ReleaseWeb("nobody").Subscribe(_ => answers++);
        Assert.Equal(1, answers);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_holds_a_thing_on_a_line_until_it_is_told_to_let_go(bool drawsIn)
    {
        var grab = Give<ITargetedEphemeralBehaviour<(Vector3, Observable<Vector3>, Observable<Unit>, bool),
        Unit>>(Kippo, new TargetedEphemeralWebGrabBehaviourSo { animationTrigger = Act });
        Assert.Single(Kippo.GetActorBehaviours<ILineGrabBehaviour>());
        // Stopping before the first activation must do no harm.
        grab.Stop();
        var release = new Subject<Unit>();
        (int answers, bool isOver) = (0, false);
        // The second handler is R3's completion handler, so answers and the end of the stream are
        // checked apart.
        grab.Activate((Goal, Observable.Return(Goal), release, drawsIn)).Subscribe(_ => answers++, _ => isOver = true);
        Stage.Run(1.5f);
        Assert.Equal((0, false, true), (answers, isOver, Line.SceneObject.ActiveSelf));
        release.OnNext(Unit.Default);
        release.OnCompleted();
        // Without drawing in, the stream ends at the release itself; with it, only once the line
        // is back, within the next 0.3 s.
        Assert.Equal(!drawsIn, isOver);
        Stage.Run(0.3f);
        Assert.Equal((1, true, false), (answers, isOver, Line.SceneObject.ActiveSelf));

        using IDisposable other = grab.Activate((Goal, Observable.Return(Goal), Observable.Never<Unit>(), drawsIn)).Subscribe();
        Stage.Run(0.3f);
        Assert.True(Line.SceneObject.ActiveSelf);
        // This time the release never comes, so only Stop can end the hold, and it hides the line
        // at once.
        grab.Stop();
        Assert.False(Line.SceneObject.ActiveSelf);
    }

    [Theory]
    [InlineData("comes", true)]
    [InlineData("stopped", false)]
    [InlineData("destroyed", false)]
    public void It_pulls_a_thing_to_its_hand(string ending, bool expected)
    {
        SceneObject ball = PlaySet.Create("Ball", new Vector3(5, 0, 0));
        ShootWebAndPullBehaviour pull = Kippo.Get<ShootWebAndPullBehaviour>()!;
        List<bool> answers = [];
        pull.Activate((ball.Transform, Vector3.UnitY)).Subscribe(answers.Add);
        Stage.Run(0.7f);
        Assert.Equal((true, true), (pull.IsActive.Value, ball.Transform.Position.X is > 3 and < 4.9f));
        LineRenderer thread = Kippo.SceneObject.GetInChildren<WebThreadProjectile>()!.lineRenderer!;
        // On this thread point 1 is the far end. It is tied to a point given in the ball's own
        // space, one unit up, and not to the ball's centre.
        Assert.Equal(ball.Transform.ToWorldPoint(Vector3.UnitY), thread.GetPoint(1));
        Assert.Equal(1, Kippo.Transform.Forward.X, 0.01f);
        if (ending == "stopped")
        {
            pull.Stop();
        }
        else if (ending == "destroyed")
        {
            ball.Destroy();
        }

        Stage.Run(1);
        Assert.Equal([expected], answers);
        Assert.Equal((false, false), (pull.IsActive.Value, thread.Enabled));
        // Exists is asked first, so the position of a destroyed ball is never read. A stopped ball
        // still exists but hasn't reached the fist.
        Assert.Equal(expected, ball.Exists() && Vector3.Distance(ball.Transform.Position, Fist) < 0.2f);
    }

    [Fact]
    public void A_thrown_line_reports_what_it_meets_and_falls_when_it_is_too_long()
    {
        PlaySet.Create("Wall").Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(3, 5, 0), new Vector3(0.5f, 10, 2)));
        WebThreadProjectile thrown = New<WebThreadProjectile>(it => it.lineRenderer = it.SceneObject.Add<LineRenderer>());
        List<Hit> hits = [];
        thrown.OnConnected.Listen(report => hits.Add(report.Hit));
        Transform hand = PlaySet.Create("Hand", new Vector3(0, 5, 0)).Transform;
        thrown.Shoot(hand, new Vector3(20, 0, 0));
        Stage.Run(0.4f);
        // The wall is 0.5 thick around x = 3, so its near face is at 3 - 0.25 = 2.75. Single also
        // rules out a second report of the same wall.
        Assert.Equal(2.75f, Assert.Single(hits).Point.X, 0.01f);
        Assert.Equal(hand.Position, thrown.lineRenderer!.GetPoint(0));
        Stage.Run(0.6f);
        // Here point 0 is the hand end. It was still held at 0.4 s and has let go by 1 s; a second
        // later the line is gone.
        Assert.True(Vector3.Distance(hand.Position, thrown.lineRenderer.GetPoint(0)) > 1);
        Stage.Run(1);
        Assert.False(thrown.lineRenderer.Enabled);
    }

    private MonoActor AddHero()
    {
        LineRenderer yarn = new SceneObject("Yarn").Add<LineRenderer>();
        WebThreadProjectile thread = new SceneObject("Thread").Add<WebThreadProjectile>();
        thread.lineRenderer = thread.SceneObject.Add<LineRenderer>();
        MonoActor hero = AddPerformer("Kippo", Vector3.Zero, performer =>
        {
            Transform hand = performer.Find("Hand")!.Transform;
            // Registers the hand under the name that the tests pass to FireWeb and that Fist looks
            // up. The pull behaviour gets the same transform directly.
            performer.Get<AnchoringComponent>()!.positions["rightHand"] = new PegProperties { pegTransform = hand };
            performer.Add<WebController>(web => web.webPrefab = yarn);
            performer.Add<ShootWebAndPullBehaviour>(pull => (pull.webShooterRightHand, pull.webProjectilePrefab) = (hand, thread));
        });
        Stage.Run(0.1f);
        return hero;
    }
}

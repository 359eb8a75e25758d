/*
 * Tests three layers of looking: a component that turns a head, a behaviour that looks at a thing
 * for a limited time, and one that keeps looking about while waiting. The first is measured by the
 * angle between the head and its point. The other two drive a recording Head, whose Looks list
 * shows what they asked for. Time passes only through Stage.Run and Stage.Step, so each
 * expectation follows a stretch of simulated seconds.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Looking;
using Bravonauts.Tests.Behaviours;
using R3;

namespace Bravonauts.Tests.Looking;

public sealed class LookingTests : BehaviourTest
{
    /// <summary>
    /// With z at -5, the points lie about 31 degrees to either side, 22 degrees up, and 24 degrees
    /// obliquely down, as seen from the origin.
    /// </summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(-3, 0)]
    [InlineData(0, 2)]
    [InlineData(2, -1)]
    public void A_head_without_an_animator_turns_to_a_point_and_then_looks_around(float right, float up)
    {
        var owl = new SceneObject("Owl");
        Transform head = new SceneObject("Head", owl.Transform).Transform;
        owl.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        owl.Add<LookAtComponent>(it => it.head = head);
        LookAtComponent look = owl.Spawn(Vector3.Zero, owl.Transform.Rotation).Get<LookAtComponent>()!;
        // The owl built above serves as a template. From here on head must be the spawned owl's
        // own head, since that is the one its component turns.
        head = look.head!;
        var point = new Vector3(right, up, -5);
        look.SetTarget(point);
        Stage.Run(3);
        Assert.True(Vectors.Angle(head.Forward, point - head.Position) < 1);
        look.LookAround();
        Stage.Run(5);
        Assert.True(Vectors.Angle(head.Forward, point - head.Position) > 1);
        look.SceneObject.Destroy();
        Stage.Step();
        // Destroying the owl must also clear away the helper objects it looked at, or they would
        // pile up as roots of the scene.
        Assert.DoesNotContain(PlaySet.Roots, root => root.SceneObject.Name.Contains("lookAtTarget"));
    }

    [Fact]
    public void It_looks_at_a_thing_for_a_while()
    {
        MonoActor kippo = AddWatcher(out Head head);
        LookAtTargetObjectReactiveBehaviour look = kippo.Get<LookAtTargetObjectReactiveBehaviour>()!;
        int answers = 0;
        look.Activate((Camera.Transform, 2)).Subscribe(_ => answers++);
        Assert.Equal(("Camera for 2", 0), (head.Looks[^1], answers));
        // The look was asked for two seconds, so the answer is due just before this run ends. The
        // second look is cut short, and Stop must answer at once so that whoever follows it isn't
        // left waiting.
        Stage.Run(2.1f);
        Assert.Equal(1, answers);
        look.Activate((Camera.Transform, 2)).Subscribe(_ => answers++);
        look.Stop();
        Assert.Equal(2, answers);
    }

    [Fact]
    public void Who_waits_looks_about_until_the_waiting_ends()
    {
        MonoActor kippo = AddWatcher(out Head head);
        StandAroundBehaviour wait = kippo.Get<StandAroundBehaviour>()!;
        wait.Activate([Observable.Return(Vector3.UnitX), Observable.Return(Vector3.UnitY)]);
        Stage.Run(60);
        // The bounds allow 11 to 40 looks in a minute, that is one every 1.5 to 5.5 seconds on
        // average.
        Assert.InRange(head.Looks.Count, 60 / 5.5f, 60 / 1.5f);
        // All three kinds of look must turn up: "child" comes from a temporary point, the two
        // vectors from the streams given to Activate.
        Assert.True(head.Looks.Contains("child") && head.Looks.Contains($"{Vector3.UnitX}") && head.Looks.Contains($"{Vector3.UnitY}"));
        wait.Stop();
        head.Looks.Clear();
        // Ten seconds is well beyond the average gap allowed above, so a wait that was still
        // running would show up here.
        Stage.Run(10);
        Assert.Empty(head.Looks);
    }

    private MonoActor AddWatcher(out Head head)
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, it =>
        {
            it.Add<Head>();
            it.Add<LookAtTargetObjectReactiveBehaviour>();
            it.Add<StandAroundBehaviour>();
        });
        Stage.Run(0.1f);
        head = kippo.Get<Head>()!;
        return kippo;
    }

    /// <summary>Writes down what it is to look at.</summary>
    private sealed class Head : Component, IUltimateLookingController
    {
        public List<string> Looks { get; } = [];

        public void LookAround() => Looks.Add("around");

        public void SetObjectOfInterestIndefinitely(Transform target) => Looks.Add(target.SceneObject.Name);

        public void SetPointOfInterestIndefinitely(Vector3 point) => Looks.Add($"{point}");

        /// <summary>
        /// Only the first point of a stream is written down, in the same form as a fixed point,
        /// which lets the test search for it by its text.
        /// </summary>
        public void SetPointOfInterestStream(Observable<Vector3> points) => points.Take(1).Subscribe(SetPointOfInterestIndefinitely);

        public void SetTemporaryObjectOfInterest(Transform target, float duration) => Looks.Add($"{target.SceneObject.Name} for {duration}");

        /// <summary>
        /// Writes a fixed word in place of the point, so the test can recognise this kind of look
        /// without knowing the position.
        /// </summary>
        public void SetTemporaryPointOfInterest(Vector3 point, float duration) => Looks.Add("child");

        public void Stop() { }

        public void OverrideConstraints(Vector2 newConstraints) { }

        public void ResetConstraints() { }
    }
}

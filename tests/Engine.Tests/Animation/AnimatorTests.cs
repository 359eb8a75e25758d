/*
 * Checks how an Animator moves through the states of an AnimatorController: triggers, cross-fades,
 * layers, blends, hiding and copying. Most tests build a controller with Waving or by hand, give
 * it to the small skeleton from Figure, set parameters and let the stage run for a while. They
 * then compare the current and next state, the turn of the bones, or the lines that Reporter hooks
 * wrote into the shared list. The times rest on frames of a sixtieth of a second and on the
 * lengths and fades set in Waving.
 */
using System.Numerics;

namespace Engine.Tests.Animation;

public sealed class AnimatorTests : StageTest
{
    /// <summary>
    /// All hooks of a test write here in the order in which they are called. xUnit makes a new
    /// instance for each test, so it starts empty.
    /// </summary>
    private readonly List<string> reports = [];

    [Fact]
    public void A_triggered_movement_reports_its_whole_course_and_the_figure_comes_to_rest()
    {
        Animator animator = Figure(Waving());
        animator.SetTrigger("Wave");
        Stage.Step();

        // Idle is entered although the trigger was set before the first frame, because a figure
        // starts in the first state of its layer. Until the fade of 0.1 seconds is over, Wave is
        // only the next state.
        Assert.Equal(["Enter Idle 0", "Enter Wave 0"], reports.Where(report => report.StartsWith("Enter")));
        Assert.Equal("Idle", animator.CurrentState().Name);
        Assert.Equal("Wave", animator.NextState()?.Name);

        reports.Clear();
        Stage.Run(0.25f);
        Transform arm = animator.GetInChildren<Transform>()!.SceneObject.Find("Arm")!.Transform;
        // The clip lasts 0.5 seconds and has its 90 degrees in the middle, so a quarter of a
        // second reaches them. The tolerance covers the frame already played.
        Assert.Equal(90, arm.LocalEulerAngles.Z, 2f);

        Stage.Run(1);

        // Both report during a cross-fade, and what played to its end says so.
        Assert.Contains("Update Idle", reports[0]);
        Assert.Contains("Update Wave", reports[1]);
        Assert.Contains("Update Wave 1", reports);
        float left = float.Parse(Assert.Single(reports, report => report.StartsWith("Exit Wave")).Split(' ')[2]);
        // Wave goes on during the fade back to Idle: (0.5 + 0.1) / 0.5 = 1.2 of its length when it
        // is left.
        Assert.InRange(left, 1, 1.3f);
        Assert.Equal("Idle", animator.CurrentState().Name);
        Assert.True(Rotations.AreEqual(Quaternion.Identity, arm.LocalRotation));
    }

    [Fact]
    public void A_trigger_set_late_in_a_frame_is_taken_up_before_the_next_frames_streams()
    {
        Animator animator = Figure(Waving());
        Stage.Step();
        bool hasBegun = false;
        IDisposable late = Stage.On(FramePhase.LateUpdate, () => animator.SetTrigger("Wave"));
        Stage.Step();
        // Without this the trigger would be set again in the frame that is being checked.
        late.Dispose();
        Stage.On(FramePhase.Streams, () => hasBegun |= animator.NextState()?.Name == "Wave");

        // Only this one frame runs with the handler in place, so a transition that began after its
        // Streams phase would go unseen.
        Stage.Step();

        Assert.True(hasBegun);
    }

    [Fact]
    public void Only_a_stop_that_comes_after_the_start_ends_a_movement()
    {
        Animator animator = Figure(Waving());
        Stage.Step();

        // Nothing waves yet, so this stop must be forgotten. Were it kept, it would end the
        // movement that the next line starts.
        animator.SetTrigger("StopWave");
        animator.SetTrigger("Wave");
        Stage.Run(0.3f);
        Assert.Equal("Wave", animator.CurrentState().Name);

        animator.SetTrigger("StopWave");
        Stage.Run(0.2f);
        Assert.Equal("Idle", animator.CurrentState().Name);
        // The stop came after about 0.3 seconds and the fade takes 0.1, so Wave is left at about
        // 0.8 of its length, before its end.
        Assert.InRange(float.Parse(Assert.Single(reports, report => report.StartsWith("Exit Wave")).Split(' ')[2]), 0, 0.99f);

        // Asking again for what already plays doesn't play it twice.
        animator.SetTrigger("Wave");
        Stage.Run(0.2f);
        animator.SetTrigger("Wave");
        Stage.Run(1.5f);
        // One for the first wave and one for the second. The request made while it played is used
        // up without a new start, as the check of the trigger below shows.
        Assert.Equal(2, reports.Count(report => report.StartsWith("Enter Wave")));
        Assert.False(animator.GetBool("Wave"));
    }

    [Fact]
    public void A_trigger_interrupts_a_cross_fade_without_a_jolt()
    {
        Animator animator = Figure(Waving());
        Transform arm = animator.SceneObject.Find("Arm")!.Transform;
        Stage.Step();
        animator.SetTrigger("Wave");
        // This is still inside the fade of 0.1 seconds, so the arm is in a pose mixed from Idle
        // and Wave when Jump takes over.
        Stage.Run(0.06f);
        animator.SetTrigger("Jump");

        float largestStep = 0;
        for (int frame = 0; frame < 30; frame++)
        {
            Quaternion before = arm.LocalRotation;
            Stage.Step();
            largestStep = MathF.Max(largestStep, Rotations.Angle(before, arm.LocalRotation));
            Assert.True(frame > 0 || animator.NextState()?.Name == "Jump");
        }

        // Jump holds the arm at -60 degrees from its first moment. Fading there from the mixed
        // pose takes about 6 frames and stays below 20 degrees in each, while a cut would show as
        // one large step. The lower bound shows that the arm moved at all.
        Assert.InRange(largestStep, 1, 20);
    }

    [Fact]
    public void A_movement_that_fades_out_has_ended_before_it_begins_anew()
    {
        var controller = new AnimatorController { Name = "Hopping" }.Triggers("Hop");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState idle = layer.AddState("Idle");
        // Only Hop has a hook, so the list holds nothing of Idle.
        AnimatorState hop = layer.AddState("Hop", Clip.Named("Hop", 0.2f).Bone("Body").Pulse(y: 0.1f)).Hook(() => new Reporter(reports));
        layer.AnyTo(hop).When("Hop").Over(0);
        hop.To(idle).AtEnd().Over(0.2f);
        Animator animator = Figure(controller);

        animator.SetTrigger("Hop");
        Stage.Run(0.3f);
        // Hop ended after 0.2 seconds and has faded for half of its 0.2, so it is still the
        // current state when it is asked for again.
        Assert.Equal("Idle", animator.NextState()?.Name);
        animator.SetTrigger("Hop");
        Stage.Run(0.1f);

        // The old run must report its exit before the new one enters, or a hook that cleans up on
        // exit would undo what the new run has just set up. The second Hop is only half over here
        // and hasn't left.
        Assert.Equal(["Enter", "Exit", "Enter"], reports.Select(report => report.Split(' ')[0]).Where(moment => moment != "Update"));
    }

    [Fact]
    public void Who_was_hidden_begins_anew_but_keeps_numbers_and_switches()
    {
        Animator animator = Figure(Waving());
        animator.SetBool("isSitting", true);
        animator.SetFloat("walkSpeed", 2);
        animator.SetTrigger("Wave");
        Stage.Run(0.3f);
        animator.SetTrigger("Jump");

        animator.SceneObject.SetActive(false);
        // The exit is reported by SetActive itself, without another frame.
        Assert.StartsWith("Exit Wave", reports[^1]);
        // Jump was set but no frame had taken it up; hiding drops such a trigger, while the switch
        // and the number below stay.
        Assert.False(animator.GetBool("Jump"));
        animator.SceneObject.SetActive(true);
        Assert.Equal("Idle", animator.CurrentState().Name);
        Assert.True(animator.GetBool("isSitting"));
        Assert.Equal(2, animator.GetFloat("walkSpeed"));

        // Switching off the animator alone freezes the pose.
        animator.SetTrigger("Wave");
        Stage.Run(0.3f);
        animator.Enabled = false;
        Quaternion frozen = animator.SceneObject.Find("Arm")!.Transform.LocalRotation;
        // One second is twice the length of Wave. Had its time run on, the figure would be back in
        // Idle.
        Stage.Run(1);
        animator.Enabled = true;
        Assert.Equal("Wave", animator.CurrentState().Name);
        Assert.Equal(frozen, animator.SceneObject.Find("Arm")!.Transform.LocalRotation);
    }

    [Fact]
    public void Names_are_known_by_text_and_hash_and_an_unknown_one_is_reported_once()
    {
        Animator animator = Figure(Waving());

        animator.SetBool("Unassigned", true);
        animator.SetBool("Unassigned", true);
        // A hash stands for the same parameter as its text, so the value is read back by name
        // below.
        animator.SetFloat(AnimatorName.HashOf("walkSpeed"), 3);

        // Both calls with the unknown name together leave one warning.
        Assert.Single(Messages, message => message.Level == LogLevel.Warning);
        Assert.Equal(3, animator.GetFloat("walkSpeed"));
        Assert.True(animator.HasParameter("Wave"));
        Assert.False(animator.HasParameter("Unassigned"));
        Assert.True(animator.HasState(0, "Base.Wave"));
        // There is only one layer, and asking for a second is answered with false.
        Assert.False(animator.HasState(1, "Wave"));
        Assert.Equal(AnimatorName.HashOf("Base.Idle"), animator.CurrentState().FullPathHash);

        animator.Play("Wave", normalizedTime: 0.5f);
        // Play only chooses the place. Advancing by no time puts the bones there: half of Wave, at
        // 90 degrees.
        animator.Advance(0);
        Assert.Equal(90, animator.SceneObject.Find("Arm")!.Transform.LocalEulerAngles.Z, 1f);
    }

    [Fact]
    public void Layers_and_blends_mix_what_they_move()
    {
        var controller = new AnimatorController().Floats("speed", "x", "y");
        controller.AddLayer("Base").AddState("Go", Blend.Along("speed", (0, Arm("Stand", 0)), (2, Arm("Walk", 40)), (4, Arm("Run", 80))));
        AnimatorLayer lean = controller.AddLayer("Lean");
        lean.IsAdditive = true;
        lean.AddState("Lean", Arm("Up", 10));
        // The clips of this layer also turn the arm, the opposite way, so that a mask which let
        // more than the hand through would spoil the sums for the arm.
        AnimatorLayer hand = controller.AddLayer("Hold").Only("Hand");
        hand.AddState("Hold", Blend.Across("x", "y", (0, 0, Both(0)), (1, 0, Both(30)), (0, 1, Both(60)), (1, 1, Both(90))));
        Animator animator = Figure(controller);
        Transform arm = animator.SceneObject.Find("Arm")!.Transform;
        Transform handBone = animator.SceneObject.Find("Hand")!.Transform;

        animator.SetFloat("speed", 3);
        animator.SetFloat("x", 1);
        Stage.Step();
        // A speed of 3 lies midway between Walk at 2 and Run at 4: (40 + 80) / 2 = 60, and the
        // additive layer puts 10 on top.
        Assert.Equal(60 + 10, arm.LocalEulerAngles.Z, 0.5f);
        Assert.Equal(30, handBone.LocalEulerAngles.Z, 0.5f);

        animator.SetFloat("speed", 9);
        animator.SetFloat("y", 0.5f);
        Stage.Step();
        // Beyond the last point the blend stays at Run, so a speed of 9 gives 80. For the hand, y
        // = 0.5 at x = 1 lies midway between 30 and 90.
        Assert.Equal(80 + 10, arm.LocalEulerAngles.Z, 0.5f);
        Assert.Equal(60, handBone.LocalEulerAngles.Z, 0.5f);

        static Clip Arm(string name, float angle) => Clip.Still(name, Pose.Rest.Turn("Arm", z: angle));
        static Clip Both(float angle) => Clip.Still("Hold", Pose.Rest.Turn("Arm", z: -angle).Turn("Hand", z: angle));
    }

    [Fact]
    public void One_call_starts_a_state_on_each_layer_and_a_run_goes_on_with_the_same_foot()
    {
        var controller = new AnimatorController().Triggers("Run");
        for (int i = 0; i < 2; i++)
        {
            AnimatorLayer layer = controller.AddLayer($"Layer{i}");
            AnimatorState walk = layer.AddState("Walk", Clip.Named("Walk", 1).Looping().Bone("Arm").Swing(x: 30));
            AnimatorState run = layer.AddState("Run", Clip.Named("Run", 0.5f).Looping().Bone("Arm").Swing(x: 60));
            walk.To(run).When("Run").Over(0).InStep();
        }

        Animator animator = Figure(controller);
        Stage.Run(0.7f);
        animator.SetTrigger("Run");
        Stage.Step();

        // Both layers wait for the same trigger, so it may be used up only after each of them has
        // looked at it.
        Assert.Equal(["Run", "Run"], [animator.CurrentState(0).Name, animator.CurrentState(1).Name]);
        // Walk was at 0.7 of its length, and InStep hands this on to Run. One frame of a sixtieth
        // in a clip of 0.5 seconds adds 0.033, which makes 0.733.
        Assert.Equal(0.73f, animator.CurrentState(1).NormalizedTime, 0.02f);
        Assert.False(animator.GetBool("Run"));
    }

    [Fact]
    public void A_copy_of_a_moving_figure_moves_about_the_same_rest_pose()
    {
        Animator animator = Figure(Waving());
        animator.SceneObject.Find("Arm")!.Transform.LocalPosition = new Vector3(0.3f, 1, 0);
        animator.SetTrigger("Wave");
        Stage.Run(0.25f);

        // The arm is turned by about 90 degrees at this moment. Idle moves only the body, so a
        // copy that took this pose for its rest would keep its arm raised.
        Animator copy = animator.Spawn();
        Stage.Step();

        Transform arm = copy.SceneObject.Find("Arm")!.Transform;
        Assert.Equal("Idle", copy.CurrentState().Name);
        Assert.True(Rotations.AreEqual(Quaternion.Identity, arm.LocalRotation));
    }

    [Fact]
    public void A_crowd_moves_without_garbage()
    {
        // The hooks build a string for each report and would count as garbage themselves.
        AnimatorController controller = Waving(withReports: false);
        for (int i = 0; i < 40; i++)
        {
            Figure(controller);
        }

        // Runs first, so that what is set up only once is not measured.
        Stage.Run(3);
        Assert.Equal(0, Garbage.Of(() => Stage.Run(2)));
    }

    private AnimatorController Waving(bool withReports = true)
    {
        var controller = new AnimatorController { Name = "Waving" }.Triggers("Wave", "StopWave", "Jump").Bools("isSitting").Floats("walkSpeed");
        AnimatorLayer layer = controller.AddLayer("Base");
        // Added first, which makes it the state in which a figure starts.
        AnimatorState idle = layer.AddState("Idle", Clip.Named("Idle", 2).Looping().Bone("Body").Pulse(y: 0.02f));
        // The moments of the turns are fractions of the clip: at rest at 0, 90 degrees at half, at
        // rest again at 1.
        AnimatorState wave = layer.AddState("Wave", Clip.Named("Wave", 0.5f).Bone("Arm").Turn(0).Turn(0.5f, z: 90).Turn(1));
        AnimatorState jump = layer.AddState("Jump", Clip.Named("Jump", 0.5f).Bone("Arm").Turn(0, z: -60));
        if (withReports)
        {
            idle.Hook(() => new Reporter(reports));
            wave.Hook(() => new Reporter(reports));
        }

        layer.AnyTo(wave).When("Wave").Over(0.1f);
        layer.AnyTo(jump).When("Jump").Over(0.1f);
        wave.To(idle).When("StopWave").Over(0.1f);
        wave.To(idle).AtEnd().Over(0.1f);
        jump.To(idle).AtEnd().Over(0.1f);
        return controller;
    }

    /// <summary>
    /// The bones form a chain from Body over Arm to Hand, and the clips find them by these names,
    /// so both must be changed together.
    /// </summary>
    private Animator Figure(AnimatorController controller)
    {
        SceneObject figure = Scene.Create("Figure");
        var body = new SceneObject("Body", figure.Transform);
        var arm = new SceneObject("Arm", body.Transform);
        _ = new SceneObject("Hand", arm.Transform);
        return figure.Add<Animator>(animator => animator.controller = controller);
    }

    private sealed class Reporter(List<string> reports) : StateHook
    {
        public override void OnEnter(Animator animator, StateInfo state) => Report("Enter", state);

        public override void OnUpdate(Animator animator, StateInfo state) => Report("Update", state);

        public override void OnExit(Animator animator, StateInfo state) => Report("Exit", state);

        /// <summary>
        /// The tests split these lines at the blanks and read the third piece as a number, so the
        /// order matters and a state's name can't contain a blank.
        /// </summary>
        private void Report(string moment, StateInfo state) => reports.Add($"{moment} {state.Name} {state.NormalizedTime}");
    }
}

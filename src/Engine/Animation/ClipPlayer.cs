/*
 * Runs one clip on a clock of its own. Play sets the time to zero and shows that pose at once;
 * each Step adds time, shows the new pose and then calls the events passed on the way. Show mixes
 * through the AnimatorSystem's Mixer, which OnEnable and OnDisable also use to join and leave the
 * stepping.
 */
using System.Numerics;

namespace Engine;

/// <summary>Plays one clip on an object and what hangs below it, without states: a ride, a door, a whole scene's opening.</summary>
public sealed class ClipPlayer : Component, IAnimated
{
    public Clip? clip;
    public float speed = 1;
    public bool playsOnEnable;

    [Authored]
    private RestPose? rest;

    private Clip? planned;
    private PlannedClip plan;
    private AnimatedPart[] parts = [];
    private bool[] allParts = [];
    private AnimatedFigure? figure;
    private double seconds;
    private double before;

    /// <summary>False from the step on in which the clip has shown its end.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Begins the clip, or another one, at its start.</summary>
    public void Play(Clip? other = null)
    {
        clip = other ?? clip;
        if (clip == null)
        {
            return;
        }

        IsPlaying = true;
        seconds = 0;
        // A hair before zero, since an event counts as passed when it lies after the last time:
        // one at 0 would be missed otherwise.
        before = -1e-6;
        Show();
    }

    void IAnimated.Step(float passed)
    {
        if (!IsPlaying || clip is not { } playing)
        {
            return;
        }

        seconds += passed * speed;
        double time = playing.Length > 0 ? seconds / playing.Length : 1;
        double since = before;
        before = time;
        Show();
        // Set before the events are called, so that an event which calls Play keeps its new run.
        IsPlaying = playing.Loops || time < 1 - 1e-5;
        // A clip may end at 0.999995; raising that to 1 lets events at the very end happen.
        PlayingState.CallEvents(playing, this, since, IsPlaying ? time : Math.Max(1, time));
    }

    void IAnimated.TakeUpNews() { }

    protected internal override void OnEnable()
    {
        Stage.Get<AnimatorSystem>().Add(this);
        if (playsOnEnable)
        {
            Play();
        }
    }

    protected internal override void OnDisable() => Stage.Get<AnimatorSystem>().Remove(this);

    private void Show()
    {
        // A clip assigned during play is planned here at the next step, and the seconds run on.
        if (planned != clip)
        {
            List<AnimatedPart> moved = [];
            planned = clip;
            plan = ControllerPlan.Plan(clip!, moved);
            parts = [.. moved];
            allParts = Array.ConvertAll(parts, _ => true);
            figure = AnimatedFigure.Find(parts, Transform, rest);
            rest = figure.Rest;
        }

        double time = clip!.Length > 0 ? seconds / clip.Length : 0;
        PoseMixer mixer = Stage.Get<AnimatorSystem>().Mixer;
        mixer.Begin(parts.Length);
        // At time 2.25 a looping clip shows 0.25, another one stays at 1.
        mixer.Add(plan, (float)(clip.Loops ? time - Math.Floor(time) : Math.Clamp(time, 0, 1)), 1);
        Span<Vector4> pose = stackalloc Vector4[parts.Length];
        figure!.ToRest(pose);
        mixer.LayOver(pose, parts, allParts, isAdditive: false);
        figure.Show(pose);
    }
}

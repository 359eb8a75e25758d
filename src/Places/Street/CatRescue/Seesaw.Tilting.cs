using System.Collections;
using quillory.prototyping;
using Easing = quillory.Easing;

namespace Bravonauts.Places.Street;

/// <content>How the plank moves. The newest movement holds.</content>
internal sealed partial class Seesaw
{
    private const string SpringSound = "sfx_Zbv_spring_04";
    private const string PromptSound = "sfx_Zbv_bulka_prompt_01";

    /// <summary>How far the plank leans, in degrees, when it is tilted by 1.</summary>
    private const float LeanOfTilt = 12;

    /// <summary>How often it springs to and fro after a blow, in half rounds a second.</summary>
    private const float SpringFrequency = 10;

    private const float SecondsToTilt = 1;
    private const float SecondsToSettle = 2;
    private const float SecondsOfPrompt = 1;
    private const float RockOfPrompt = 0.4f;
    private const float SlideOfPrompt = 0.75f;

    /// <summary>Over times from 0 to 1: to one side, a little to the other, and back.</summary>
    public Curve promptAnimCurve_Horizontal = Curve.Through((0, 0), (0.25f, 1), (0.4f, 0.75f), (0.55f, 1), (0.85f, -0.1f), (1, 0));

    public Curve promptAnimCurve_Wobble = Curve.Through((0, 0), (0.15f, 1), (0.35f, -0.9f), (0.55f, 0.6f), (0.75f, -0.35f), (0.9f, 0.1f), (1, 0));

    private int tiltCoroutineID;
    private float tiltValue;

    /// <summary>1 when the right seat is down, −1 when the left one is.</summary>
    public float TiltValue
    {
        get => tiltValue;
        private set
        {
            tiltValue = value;
            plank!.LocalRotation = Rotations.FromEuler(0, 0, -value * LeanOfTilt);
        }
    }

    /// <summary>Something has hit a seat: the plank snaps to that side, springs, and flings up who stands on the other seat.</summary>
    /// <param name="magnitude">Units per second.</param>
    /// <param name="boulderDropHeight">−1 if it was a finger.</param>
    public void Propel(float targetTiltValue, float magnitude, float boulderDropHeight)
    {
        Stage.Get<SoundSystem>().Fire("Spring_04", Transform);
        StartRoutine(PropelCoroutine(targetTiltValue, magnitude, boulderDropHeight));
    }

    public void Tilt(float targetTiltValue) =>
        StartRoutine(MoveTo(targetTiltValue, SecondsToTilt, static share => Math.Clamp(Easing.Bounce.Out(share), 0, 1)));

    /// <summary>Swings out.</summary>
    public void Settle(float targetTiltValue)
    {
        StartRoutine(MoveTo(targetTiltValue, SecondsToSettle, Easing.Elastic.Out));
        Stage.Get<SoundSystem>().FindGroup(SpringSound)?.Stop(0.2f);
    }

    /// <summary>Rocks to invite somebody.</summary>
    public void PromptWobble()
    {
        int id = tiltCoroutineID;
        PlayPrompt();
        StartRoutine(Prompt(() => id == tiltCoroutineID && IsEmpty, share => TiltValue = RockOfPrompt * promptAnimCurve_Wobble.Evaluate(share)));
    }

    /// <summary>Shows that it can be pushed.</summary>
    /// <param name="dir">1 to the right, −1 to the left.</param>
    public void PromptHorizontalSlide(float dir)
    {
        if (dragAgent.IsDragged)
        {
            return;
        }

        int id = tiltCoroutineID;
        Vector3 start = Transform.Position;
        PlayPrompt();
        Starbrave.Instance?.LookingController.SetTemporaryObjectOfInterest(Transform, SecondsOfLook);
        StartRoutine(Prompt(
            () => id == tiltCoroutineID && !dragAgent.IsDragged,
            share =>
            {
                Transform.Position = start + Vector3.UnitX * (promptAnimCurve_Horizontal.Evaluate(share) * SlideOfPrompt * dir);
                KeepOnTrack();
            }));
    }

    private void PlayPrompt()
    {
        Stage.Get<SoundSystem>().FindGroup(PromptSound)?.Stop();
        Transform.PlaySound(PromptSound);
    }

    private static IEnumerator Prompt(Func<bool> isWanted, Action<float> show)
    {
        for (float seconds = 0; seconds < SecondsOfPrompt; seconds += Time.Delta)
        {
            if (!isWanted())
            {
                yield break;
            }

            show(seconds / SecondsOfPrompt);
            yield return null;
        }

        show(1);
    }

    private IEnumerator PropelCoroutine(float target, float magnitude, float boulderDropHeight)
    {
        int id = ++tiltCoroutineID;
        TiltValue = target;
        float side = target < 0 ? -1 : 1;
        if ((side < 0 ? RightPeg : LeftPeg).AttachedObject?.Get<Starbrave>() is { } hero && hero.DragAndConnectAgent.HasClicked)
        {
            hero.Propel(new Vector3(side * magnitude, magnitude, 0), boulderDropHeight);
        }

        float duration = magnitude * 0.5f;
        for (float seconds = Time.Delta; seconds < duration && id == tiltCoroutineID; seconds += Time.Delta)
        {
            float strength = 1 - seconds / duration;
            TiltValue = target + 0.25f * strength * (MathF.Sin(MathF.PI * SpringFrequency * seconds) + side);
            yield return null;
        }

        // What hit the seat may have left it long ago.
        if (id == tiltCoroutineID && IsEmpty)
        {
            Settle(0);
        }
    }

    private IEnumerator MoveTo(float target, float duration, Func<float, float> ease)
    {
        int id = ++tiltCoroutineID;
        float start = TiltValue;
        for (float seconds = 0; seconds < duration && id == tiltCoroutineID; seconds += Time.Delta)
        {
            TiltValue = Scalars.LerpUnclamped(start, target, ease(seconds / duration));
            yield return null;
        }

        if (id == tiltCoroutineID)
        {
            TiltValue = target;
        }
    }
}

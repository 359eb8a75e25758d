/*
 * Turns the hanging state and swing speed of a SoftBody into an animator value, a face and sounds.
 * Each state that arrives runs Show, which resets the clock and its deadlines; Feel then moves the
 * clock on and chooses between laughing, cross and happy. Wear swaps the face, and the one it
 * remembers also tells Feel whether a grumble is new.
 */
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Faces;
using R3;

namespace Bravonauts.Content.Figures;

/// <summary>
/// Hangs from the finger when there is no ground to walk on, and shows what it thinks of that: startled at first, then at ease.
/// It loves to be swung, and grumbles when nothing happens for long.
/// </summary>
public sealed class Dangling : Component
{
    private const float SecondsOfFright = 0.7f;
    private const float SecondsOfPatience = 5;
    private const float SecondsOfGrumbling = 1.8f;
    private const float SecondsOfJoy = 0.9f;
    private const float SecondsBetweenShouts = 2.2f;

    /// <summary>Degrees a second: from here on it is fun.</summary>
    private const float FunnySwing = 110;
    private const float ChangePerSecond = 5;

    private static readonly AnimatorName IsHanging = "isHanging";

    /// <summary>From −1, cross, over 0, at ease, to 1, delighted.</summary>
    private static readonly AnimatorName Mood = "hangingMood";

    [Required] public Animator? animator;

    private SoftBody body = null!;
    private FacialExpressionsComponent faces = null!;
    private ISoundComponent? sounds;
    private FacialExpressionPresetSo? face;
    /// <summary>
    /// The clock since Show last ran; amusedUntil, quietUntil and boredFrom are points on it.
    /// </summary>
    private float seconds;
    private float amusedUntil;
    private float quietUntil;
    private float boredFrom;
    private float mood;

    protected override void OnStart()
    {
        (body, faces, sounds) = (Get<SoftBody>()!, Get<FacialExpressionsComponent>()!, Get<ISoundComponent>());
        body.IsHanging
            .Do(Show)
            .While(static () => Every.Frame)
            .Subscribe(_ => Feel())
            .AddTo(this);
    }

    private void Show(bool isHanging)
    {
        animator!.SetBool(IsHanging, isHanging);
        Wear(null);
        seconds = 0;
        amusedUntil = 0;
        quietUntil = 0;
        boredFrom = SecondsOfPatience;
        if (isHanging)
        {
            mood = 0;
            animator.SetFloat(Mood, 0);
            sounds?.PlaySoundOnSelf(SoundIds.Lifted);
        }
    }

    private void Feel()
    {
        seconds += Time.Delta;
        // During the fright swinging counts for nothing, and no face is worn since Show took the
        // last one off.
        if (seconds < SecondsOfFright)
        {
            return;
        }

        if (body.SwingSpeed > FunnySwing)
        {
            if (seconds > quietUntil)
            {
                quietUntil = seconds + SecondsBetweenShouts;
                sounds?.PlaySoundOnSelf(Rng.Value < 0.5f ? SoundIds.Whee : SoundIds.Laugh);
            }

            (amusedUntil, boredFrom) = (seconds + SecondsOfJoy, seconds + SecondsOfPatience);
        }
        else if (seconds > boredFrom + SecondsOfGrumbling)
        {
            // Ends the grumbling and allows only half the patience before the next: left still, it
            // is cross from 5 to about 6.8 seconds, then again from about 9.3.
            boredFrom = seconds + SecondsOfPatience / 2;
        }

        // Never true together with isCross, because a fast swing pushes boredFrom further ahead
        // than amusedUntil.
        bool isAmused = seconds < amusedUntil;
        bool isCross = seconds > boredFrom;
        // Has to come before Wear, which changes face; so the sound plays once as a spell begins,
        // not in each frame.
        if (isCross && face != Expressions.Cross)
        {
            sounds?.PlaySoundOnSelf(SoundIds.Dangling);
        }

        Wear(isAmused ? Expressions.Laughing : isCross ? Expressions.Cross : Expressions.Happy);
        // Glides instead of jumping: from 0 to 1 takes 0.2 seconds, from -1 to 1 takes 0.4.
        mood = Scalars.MoveToward(mood, isAmused ? 1 : isCross ? -1 : 0, ChangePerSecond * Time.Delta);
        animator!.SetFloat(Mood, mood);
    }

    private void Wear(FacialExpressionPresetSo? worn)
    {
        if (worn == face)
        {
            return;
        }

        // The old mood goes before the new one comes, so no more than one added here is on at a
        // time.
        if (face != null)
        {
            faces.RemoveMood(face);
        }

        if (worn != null)
        {
            faces.AddMood(worn);
        }

        face = worn;
    }
}

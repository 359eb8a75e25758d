/*
 * Flashes a picture on and off, with sparks at the end of each flash, in a routine that prompt and
 * tap both start with their own number of rounds. A tap also turns and punches an icon. OnWake
 * hides the picture, so that nothing is lit before the first flash. Picture, icon and place of the
 * sparks may each be missing, and then only that part is left out.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;

namespace Bravonauts.BrickBuilding;

/// <summary>Crackles with electricity.</summary>
public sealed class ThuddRadioactiveBrick : Component, ISpecialBrickInteraction
{
    private const float TurnOfIcon = 120;

    /// <summary>How often it flashes; the second number is never reached.</summary>
    public (int Least, int Below) clickIterations = (4, 5);
    /// <summary>
    /// These two give exactly one flash, as the pair for taps gives exactly four; chance comes in
    /// only when the numbers lie further apart.
    /// </summary>
    public (int Least, int Below) promptIterations = (1, 2);

    /// <summary>Of light and darkness together.</summary>
    public (float Shortest, float Longest) flashDuration = (0.2f, 0.5f);

    /// <summary>How far sparks jump to the side and up.</summary>
    public Vector2 sparksRadius = new(0.1f, 1);
    public float iconRotateDuration = 0.75f;
    [Required] public ParticleSystem? clickVfxPrefab;

    /// <summary>Seen during a flash only.</summary>
    public Renderer? electricityDecal;
    [Required] public SoundMapSo? promptSoundMap;
    public Transform? radioactiveIcon;
    [Required] public SoundMapSo? onTapSoundMap;
    public Transform? sparksLocator;

    private ISoundComponent? soundComponent;
    private Tween? iconRotateTween;
    private Tween? iconScaleTween;

    public void DoPrompt()
    {
        soundComponent?.PlaySoundOnSelf(promptSoundMap!);
        StartRoutine(Flash(Rng.Range(promptIterations.Least, promptIterations.Below)));
    }

    public void DoTap()
    {
        TurnIcon();
        soundComponent?.PlaySoundOnSelf(onTapSoundMap!);
        StartRoutine(Flash(Rng.Range(clickIterations.Least, clickIterations.Below)));
    }

    protected override void OnWake()
    {
        soundComponent = Get<ISoundComponent>();
        ShowElectricity(false);
    }

    private void TurnIcon()
    {
        if (radioactiveIcon == null)
        {
            return;
        }

        iconRotateTween?.Kill();
        // Counted from the angle that the icon has just now: tapped again when it has come to 50
        // degrees, it goes on to 170.
        iconRotateTween = radioactiveIcon.RotateLocalTo(new Vector3(0, 0, radioactiveIcon.LocalEulerAngles.Z + TurnOfIcon),
            iconRotateDuration).Ease(Ease.OutBack);
        // Unlike the angle, the size has to come back to where it was, so the old punch is brought
        // to its end before the next one takes its start from it.
        iconScaleTween?.Complete();
        iconScaleTween = radioactiveIcon.PunchScale(new Vector3(0.075f), iconRotateDuration);
    }

    private IEnumerator Flash(int times)
    {
        for (int i = 0; i < times; i++)
        {
            // Drawn anew for each round, which makes the flicker uneven. A draw of 0.4 gives 0.2
            // seconds of light and 0.2 of darkness; four rounds last between 0.8 and 2 seconds.
            float half = Rng.Range(flashDuration.Shortest, flashDuration.Longest) / 2;
            ShowElectricity(true);
            yield return Wait.RealSeconds(half);
            ShowElectricity(false);
            Spark();
            yield return Wait.RealSeconds(half);
        }
    }

    private void Spark()
    {
        if (sparksLocator != null)
        {
            // The radius stretches each axis by itself: a drawn point of (0.6, -0.8) moves the
            // sparks by 0.06 sideways and 0.8 down.
            clickVfxPrefab!.Burst(sparksLocator.Position + new Vector3(sparksRadius * Rng.InDisc(), 0), Quaternion.Identity);
        }
    }

    private void ShowElectricity(bool isShown)
    {
        if (electricityDecal != null)
        {
            electricityDecal.Enabled = isShown;
        }
    }
}

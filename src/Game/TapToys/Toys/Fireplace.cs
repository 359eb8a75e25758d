using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.TapToys;

/// <summary>A fire that grows a little with each tap. One more tap on a full fire puts it out.</summary>
public sealed class Fireplace : Component
{
    private const float SecondsOfChange = 1;

    /// <summary>A fire that has grown in three steps is not quite 1.</summary>
    private const float Full = 0.999f;

    [Required] public TouchInputComponent? touchInputComponent;

    /// <summary>Begins without a flame and answers taps. Others burn all the time.</summary>
    public bool interactive;

    /// <summary>So many taps from nothing to a full fire.</summary>
    public int states = 3;

    /// <summary>Taps that follow each other faster than this count once.</summary>
    public float throttleTime = 0.05f;
    [Required] public Transform? flame;
    public ParticleSystem? smoke;
    public string fireplaceSound = "sfx_Zbv_poab_campfire_burning_loop";
    public string fireGrowingSound = "sfx_Zbv_poab_campfire_ontap";

    [Inject]
    private readonly IAudioService audioService = null!;

    private Tween? change;
    private bool isHeard;

    private bool IsFull => flame!.LocalScale is { X: >= Full, Y: >= Full, Z: >= Full };

    public void ScaleIn()
    {
        if (!isHeard)
        {
            isHeard = true;
            audioService.PlaySoundGroup(fireplaceSound, Transform, follow: true);
        }

        ChangeTo(Vector3.Min(Vector3.One, flame!.LocalScale + new Vector3(1f / Math.Max(1, states))));
        smoke?.Play();
    }

    public void PutOut()
    {
        ChangeTo(Vector3.Zero);
        isHeard = false;
        audioService.StopSoundGroup(fireplaceSound, Transform);
        smoke?.Stop();
    }

    protected override void OnStart()
    {
        flame!.LocalScale = interactive ? Vector3.Zero : Vector3.One;
        if (!interactive)
        {
            audioService.PlaySoundGroup(fireGrowingSound, Transform, follow: true);
            smoke?.Play();
            return;
        }

        touchInputComponent!.OnPointerDown.Debounce(throttleTime).Subscribe(_ => Answer()).AddTo(this);
    }

    private void Answer()
    {
        if (IsFull)
        {
            PutOut();
        }
        else
        {
            ScaleIn();
        }
    }

    private void ChangeTo(Vector3 size)
    {
        change?.Kill();
        change = flame!.ScaleTo(size, SecondsOfChange).Ease(Ease.OutBounce);
        audioService.PlaySoundGroup(fireGrowingSound, Transform, follow: true);
    }
}

/*
 * Plays the end of the puzzle in a chain: PuzzleComplete announces the hit and starts the shaking,
 * and the end of the shaking leads to Burst. Burst sends PumpkinDestroyed, which starts the
 * splatter and the rise of the treat here and tells the hero and LaserPuzzle that the beam is
 * over. When the treat has come down again, onTreatSequenceComplete is raised.
 */
using Bravonauts.Sounds;
using quillory;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>What the beam is meant for: it shakes, bursts, and gives back the treat that was in it.</summary>
public sealed class LaserPuzzlePumpkin : Component
{
    private const float SecondsUntilTreatRises = 3;

    [Required] public LaserPuzzleController? controller;
    [Required] public SceneObject? pumpkin;

    /// <summary>A template that ends by itself.</summary>
    [Required] public SceneObject? pumpkinExplosion;

    /// <summary>Stays where the pumpkin was.</summary>
    [Required] public SceneObject? splatterDecal;
    [Required] public ParticleSystem? confetti;
    [Required] public ParticleSystem? candy;
    [Required] public SplatterCanvas? splatterCanvas;
    [Required] public SceneObject? treatView;
    public DesignerEvent onTreatSequenceComplete = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        // The hit goes out before the shaking starts, so the villain can already threaten and flee
        // while the pumpkin still stands.
        controller!.PuzzleComplete
            .Do(_ => controller.PumpkinHit.OnNext(pumpkin!.Transform.Position))
            .SelectMany(_ => pumpkin!.Transform.ShakeRotation(new Vector3(66), 1.5f, vibrato: 12, randomness: 45).ToObservable())
            .Subscribe(_ => Burst())
            .AddTo(this);
        controller.PumpkinDestroyed.SelectMany(_ => splatterCanvas!.ShowSplatter()).Subscribe().AddTo(this);
        controller.PumpkinDestroyed.SelectMany(_ => ShowTreat()).Subscribe(_ => onTreatSequenceComplete.Raise()).AddTo(this);
    }

    private void Burst()
    {
        // Subscribers run within this call, before the pumpkin is hidden. ShowTreat only starts
        // its wait of 3 seconds here, so the treat is switched on below long before it is lifted.
        controller!.PumpkinDestroyed.OnNext(Unit.Default);
        pumpkin!.SetActive(false);
        pumpkinExplosion!.Spawn(pumpkin.Transform.Position, Quaternion.Identity);
        splatterDecal!.SetActive(true);
        candy!.Play();
        treatView!.SetActive(true);
        audioService.PlaySoundGroup("sfx_Zbv_tot_laser_destroys_pumpkin", Transform.Position);
        audioService.TriggerCustomEvent("sfx_crowd_wild_cheers", Transform);
    }

    private Observable<Unit> ShowTreat() => After.Seconds(SecondsUntilTreatRises)
        .SelectMany(_ => Lift(1))
        .Do(_ =>
        {
            audioService.PlaySoundGroup("sfx_Zbv_tot_laser_puzzle_note_final", treatView!.Transform.Position);
            confetti!.Play();
        })
        .SelectMany(_ => Lift(-1));

    /// <summary>
    /// The goal is reckoned from where the treat is when the move begins, so Lift(-1) undoes
    /// Lift(1): from y 2 up to 3, then back to 2.
    /// </summary>
    private Observable<Unit> Lift(float height) => Cold.Defer(() =>
        treatView!.Transform.MoveTo(treatView.Transform.Position + new Vector3(0, height, 0), 1).Ease(Ease.OutExpo)
            .ToObservable().AsUnitObservable());
}

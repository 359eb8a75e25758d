/*
 * Turns each press on a touch input into an Animator trigger and a sound at this object's place.
 * The fields have to be filled before OnStart, which subscribes for as long as the component
 * lives.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A creature that does its trick when it is touched.</summary>
public sealed class BalloonHuntBeeTappableReaction : Component
{
    [Required] public Animator? anim;
    /// <summary>
    /// Must be a trigger that the controller in anim declares.
    /// </summary>
    public string animTrigger = "";
    public string audioEffectSoundGroup = "";
    [Required] public TouchInputComponent? touchInputComponent;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart() => touchInputComponent!.OnPointerDown.Subscribe(_ =>
    {
        anim!.SetTrigger(animTrigger);
        audioService.PlaySoundGroup(audioEffectSoundGroup, Transform.Position);
    }).AddTo(this);
}

/*
 * Supplies a stall with things that no seller has to make. GetReady holds each one up for a tenth
 * of a second, then BringOut starts a sound, a growth from nothing and a move to the counter
 * together. Invite only raises an event that designers can answer.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Stalls;

/// <summary>A machine out of which things pop.</summary>
public sealed class StallMachineVendorActivity : StallItemSource
{
    private const float SecondsToThink = 0.1f;

    public float serveTweenDuration = 0.6f;
    public Ease serveTweenEase = Ease.OutBounce;
    public float scaleTweenDuration = 0.4f;
    public Ease scaleTweenEase = Ease.OutBack;
    public string dispensingSoundGroup = "sfx_Zbv_va_foyer_cafeteria_food_appears";
    public DesignerEvent onInvitationToPlayStart = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override Observable<Unit> GetReady() => After.Seconds(SecondsToThink);

    protected override Observable<Unit> BringOut(IActor item)
    {
        Transform thing = ((Component)item).Transform;
        thing.LocalScale = Vector3.Zero;
        audioService.PlaySoundGroup(dispensingSoundGroup, Transform.Position);
        thing.ScaleTo(1, scaleTweenDuration).Ease(scaleTweenEase);
        // The move alone decides when this ends, also when it is killed. The growth may be
        // unfinished then, as both durations can be changed, so the full scale is set here.
        return thing.MoveTo(counterSnapPeg!.Transform.Position, serveTweenDuration).Ease(serveTweenEase).ToObservable(emitOnKill: true)
            .AsUnitObservable()
            .Do(_ => thing.LocalScale = Vector3.One);
    }

    protected override void Invite() => onInvitationToPlayStart.Raise();
}

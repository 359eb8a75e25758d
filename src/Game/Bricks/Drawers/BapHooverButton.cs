/*
 * Plays a sound on touch and, on a click, locks the button, shakes it and tells the subscribers of
 * ButtonClicked a moment later.
 */
using System.Numerics;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Sweeps everything away. While it does, further taps mean nothing.</summary>
public sealed class BapHooverButton : Component
{
    private const float SecondsUntilSwept = 0.3f;
    private const float SecondsOfRest = 1.6f;

    [Required] public Button? button;
    public string soundGroup = "sfx_Zbv_swish_small";

    private readonly Subject<Unit> buttonClicked = new();

    public Observable<Unit> ButtonClicked => buttonClicked;

    protected override void OnStart()
    {
        this.When(PointerEvent.Down).Subscribe(_ => Transform.PlaySound(soundGroup)).AddTo(this);
        button!.Clicked.Subscribe(_ => Sweep()).AddTo(this);
    }

    /// <summary>
    /// With the click at 0, subscribers hear of it at 0.3 seconds and the button works again at
    /// 1.6. Locking comes first, so a second click can't start another sweep in between.
    /// </summary>
    private void Sweep()
    {
        button!.interactable = false;
        button.Transform.PunchRotation(new Vector3(0, 0, 30), SecondsOfRest, vibrato: 6);
        After.RealSeconds(SecondsUntilSwept).Subscribe(_ => buttonClicked.OnNext(Unit.Default)).AddTo(this);
        After.RealSeconds(SecondsOfRest).Subscribe(_ => button.interactable = true).AddTo(this);
    }
}

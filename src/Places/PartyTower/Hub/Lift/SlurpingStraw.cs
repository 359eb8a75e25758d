using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// A touch on the straw slurps. Whoever is in the lift at that moment goes along: up the straw, into the lemonade, and out over the
/// rim with a cherry on the head.
/// </summary>
public sealed class SlurpingStraw : BusyActivity
{
    private const float SecondsInStraw = 0.9f;
    private const float SecondsOfLeap = 1;
    private const float SecondsOfCherry = 5;
    private const float Sip = 0.72f;

    private static readonly Model Cherry = new("Cherry", make =>
    {
        make.IsOffGround = true;
        make.Ball(0.16f, new Vector3(0, 0.1f, 0), Bright.Cherry);
        make.Tube([new(0, 0.22f, 0), new(0.03f, 0.38f, 0), new(0.14f, 0.48f, 0)], 0.016f, Bright.Leaf);
    });

    [Required] public ElevatorActivity? elevator;
    [Required] public Transform? lemonade;

    /// <summary>Where nobody sees who is in the straw, where it ends, and where one lands.</summary>
    [Required] public Transform? inStraw;
    [Required] public Transform? overGlass;
    [Required] public Transform? landing;

    [Inject]
    private readonly MakesRoom room = null!;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Slurp()).AddTo(this);

    private void Slurp()
    {
        lemonade!.KillTweens();
        new TweenSequence().Append(lemonade!.ScaleYTo(Sip, SecondsInStraw).Ease(Ease.InOutSine))
            .Append(lemonade!.ScaleYTo(1, SecondsInStraw).Ease(Ease.OutElastic)).Target(lemonade!);
        if (elevator!.Occupant.Value is { } guest && Borrow(guest, UrgencyLevel.High) is { } stay)
        {
            stay.FreeAfter(SuckUp(guest));
        }
    }

    private Observable<Unit> SuckUp(IActor guest)
    {
        IAnchoringComponent anchoring = guest.GetActorComponent<IAnchoringComponent>()!;
        guest.SwitchWalkingOff();
        anchoring.SetPosition(inStraw!.Position, "base");
        return After.Seconds(SecondsInStraw).SelectMany(_ =>
        {
            Transform.PlaySound("sfx_phpt_straw_pops");
            Particles.Splash.Spawn(overGlass!.Position, Quaternion.Identity);
            anchoring.SetPosition(overGlass.Position, "base");
            room.ClearLanding(landing!.Position, guest);
            SceneObject cherry = Cherry.Make();
            SceneObject.Scene!.Add(cherry);
            anchoring.SetChild(cherry.Transform, "drag");
            cherry.Transform.LocalPosition = Vector3.Zero;
            cherry.DestroyAfter(SecondsOfCherry);
            return anchoring.JumpToTarget(landing!.Position, 1.6f, SecondsOfLeap, Ease.InOutSine);
        }).SelectMany(_ => Can.Laugh.Play(guest));
    }
}

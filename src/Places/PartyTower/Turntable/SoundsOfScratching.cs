using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>What the record beside it says to a hand: a rustle when it comes, and a scratch when it has turned it.</summary>
internal sealed class SoundsOfScratching : Component
{
    protected override void OnStart()
    {
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Transform.PlaySound("sfx_phpt_hand")).AddTo(this);
        Get<ITurntableView>()!.IsScratching.Where(static wiggles => wiggles).Subscribe(_ => Transform.PlaySound("sfx_phpt_scratch")).AddTo(this);
    }
}

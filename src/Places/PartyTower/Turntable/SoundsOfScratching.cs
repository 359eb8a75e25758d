using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Lets the record beside it be heard when it wiggles, and when a finger turns it back.</summary>
internal sealed class SoundsOfScratching : Component
{
    protected override void OnStart() => Get<ITurntableView>()!.IsScratching.Where(static wiggles => wiggles).Subscribe(_ => Transform.PlaySound("sfx_phpt_scratch")).AddTo(this);
}

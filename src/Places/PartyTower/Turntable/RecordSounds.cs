using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>How the record beside it makes itself heard: a rustle when a hand comes, and a scratch when it has gone.</summary>
internal sealed class RecordSounds : Component
{
    protected override void OnStart()
    {
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Transform.PlaySound("sfx_phpt_hand")).AddTo(this);
        Get<ITurntableView>()!.IsScratching.Where(static wiggles => wiggles).Subscribe(_ => Transform.PlaySound("sfx_phpt_scratch")).AddTo(this);
    }
}

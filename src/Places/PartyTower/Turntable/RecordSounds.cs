using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// How the record beside it makes itself heard: a rustle when a hand comes, a scratch when it has gone, and a hop when nobody comes.
/// </summary>
internal sealed class RecordSounds : Component
{
    /// <summary>Hops, so that its notes fly.</summary>
    public void Call()
    {
        Transform.PlaySound("sfx_Zbv_bulka_prompt");
        Transform.PunchPosition(new Vector3(0, 0.35f, 0), 0.6f, vibrato: 4);
        Particles.Notes.Spawn(Transform.Position + new Vector3(1.4f, 0.3f, -0.8f), Quaternion.Identity);
    }

    protected override void OnStart()
    {
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Transform.PlaySound("sfx_phpt_hand")).AddTo(this);
        Get<ITurntableView>()!.IsScratching.Where(static wiggles => wiggles).Subscribe(_ => Transform.PlaySound("sfx_phpt_scratch")).AddTo(this);
    }
}

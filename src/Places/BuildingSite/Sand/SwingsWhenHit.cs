/*
 * Listens, from start until it is destroyed, to its target's trigger; each entering actor with the
 * Boulder trait causes one punch of rotation and a sound.
 */
using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Something that hangs, and at which one can throw.</summary>
public sealed class SwingsWhenHit : Component
{
    private const float Degrees = 24;
    private const float Seconds = 2.4f;

    private Tween? swing;

    protected override void OnStart() =>
        Get<ITarget>()!.MyCollider.TriggerEnter.Where(static other => other.Get<IActor>()?.Has(SandTraits.Boulder) == true).Subscribe(_ =>
    {
        // Ends a running swing first, so that punches don't add up.
        swing?.Complete();
        swing = Transform.PunchRotation(new Vector3(Degrees, 0, Degrees), Seconds, vibrato: 4);
        Transform.PlaySound("sfx_boulder_hits");
    }).AddTo(this);
}

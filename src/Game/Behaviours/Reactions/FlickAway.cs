using System.Numerics;
using Bravonauts.Effects;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>What is seen of something that is flicked out of the scene.</summary>
internal static class FlickAway
{
    /// <summary>Answers with the trail, which flies along.</summary>
    public static SceneObject Leave(Transform view, TrailRenderer trail, ParticleSystem dust)
    {
        dust.Burst(view.Position, Quaternion.Identity);
        return trail.Spawn(view.Position, view.Rotation, view).SceneObject;
    }

    public static Observable<Unit> Fly(Transform view, Vector3 way, float seconds, Ease ease) =>
        view.MoveTo(view.Position + way, seconds).Ease(ease).ToObservable(emitOnKill: true).AsUnitObservable();
}

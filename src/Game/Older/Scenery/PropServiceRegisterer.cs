using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Hands;

namespace Bravonauts.Older;

/// <summary>
/// For events of a scene: lets a new thing of the cast fall from a point. What is no actor is made by <see cref="TapToys.Emitter"/>.
/// </summary>
public sealed class PropServiceRegisterer : Component
{
    [Required] public MonoActor? propPrefab;

    [Inject]
    private readonly ICastingService castingService = null!;

    public void WithSpawnPoint(Vector3 spawnPoint) => castingService.RegisterActor(propPrefab!.Spawn(spawnPoint, Quaternion.Identity));
}

using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.BrickBuilding;

public interface IItemSpawner
{
    void SpawnAtLocation(Vector3 location);
}

/// <summary>Makes copies of one character or thing. They arrive with a wobble.</summary>
public sealed class BuildAndPlayActorSpawner : Activity, IItemSpawner
{
    [Required] public MonoActor? actorToSpawn;

    public void SpawnAtLocation(Vector3 location)
    {
        MonoActor actor = actorToSpawn!.Spawn(location, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI));
        Stay stay = TakeIn(actor);
        actor.SwitchWalkingOff(isInWay: true);
        actor.GetActorComponent<IAnchoringComponent>()?.SetPosition(location, "base");
        actor.Transform.PunchRotation(new Vector3(0, 0, 30), 1, vibrato: 7);
        stay.Free();
    }
}

/// <summary>Throws bricks up, one to the left, the next to the right.</summary>
public sealed class BuildAndPlayRandomBrickSpawner : Component, IItemSpawner
{
    private const float Strength = 5;

    /// <summary>Templates.</summary>
    public List<SceneObject> bricks = [];
    public List<Color> colors = [];
    [Required] public BuildYourOwnController? bapByoController;
    public Trait? flickDestroyTrait = Traits.FlickDestroy;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    private bool isRight;

    /// <summary>There in the picture, but as deep as all loose bricks.</summary>
    public void SpawnAtLocation(Vector3 location)
    {
        BuildYourOwnBrick brick = bapByoController!.SpawnBrick(Rng.Pick(bricks), mainCamera.WorldToScreen(location).XY());
        brick.SetBrickColor(Rng.Pick(colors));
        brick.DropInto(castingService, flickDestroyTrait);
        brick.AddForce(Vector3.Normalize(new Vector3(isRight ? 1 : -1, 1, 0)) * Strength, ForceMode.Impulse);
        isRight = !isRight;
    }
}

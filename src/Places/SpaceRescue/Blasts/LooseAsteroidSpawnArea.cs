using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// A place in open space: when the hero comes there, an asteroid drifts into the picture, so that he has something to blast.
/// Such places repeat with the background.
/// </summary>
internal sealed class LooseAsteroidSpawnArea : Component
{
    private const float Forgotten = 30;

    /// <summary>Waits here, hidden.</summary>
    [Required] public Asteroid? asteroid;
    public float minSpawnDepth = -10;
    public float maxSpawnDepth = 10;
    [Required] public Voltan? voltan;
    [Required] public OrderedGameObjectActivator? missions;

    /// <summary>Only while he does one of these.</summary>
    public List<ActivityController> allowedActivities = [];

    public void OnVoltanEnterSpawnArea()
    {
        Vector3 hero = voltan!.Transform.Position;
        Vector3 way = (Transform.Position - hero) with { Z = 0 };
        if (IsAlive() || way == Vector3.Zero || !allowedActivities.Contains(voltan.CurrentActivity!) || LeadsToMission(way, hero))
        {
            return;
        }

        Vector3 direction = Vector3.Transform(way.Normalized(), Rotations.About(Vector3.UnitZ, Rng.Range(-30f, 30f)));
        Vector3 from = hero with { Z = Rng.Range(0, 3) == 0 ? 0 : Rng.Range(minSpawnDepth, maxSpawnDepth) };
        asteroid!.Transform.Position = EndlessSpaceGenerator.Instance!.GetScreenEdgePosition(from, direction.XY()) + direction;
        asteroid.SceneObject.SetActive(true);
        Vector3 drift = Rng.OnSphere();
        asteroid.SetVelocity((drift with { Z = 0 }) * 0.25f);
        asteroid.SetAngularVelocity(drift * Rng.Range(0f, 45f));
        asteroid.SetHitPoints(Rng.Range(0, 4));
    }

    protected override void OnStart() => SpaceRocks.Wire(asteroid!, () => voltan!.HandleLooseAsteroidBlast());

    /// <summary>One that was left behind may come again.</summary>
    private bool IsAlive() =>
        asteroid!.SceneObject.ActiveSelf && Vector3.Distance(asteroid.Transform.Position, voltan!.Transform.Position) < Forgotten;

    private bool LeadsToMission(Vector3 way, Vector3 hero) =>
        missions!.LastActiveGameObject is { ActiveInHierarchy: true } mission && Vector3.Dot(way, mission.Transform.Position - hero) > 0;
}

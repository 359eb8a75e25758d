namespace Bravonauts.Places.BuildingSite;

/// <summary>When nothing was touched for a while, one piece after the other hops where it lies, and those near by look at it.</summary>
internal sealed class LoosePiecesHop : Component
{
    private const float Patience = 8;

    private float quietSince;
    private int next;

    [Inject]
    private readonly BuildingModuleController modules = null!;

    protected override void OnStart() => quietSince = Time.Now;

    protected override void OnUpdate()
    {
        if (Stage.Get<Pointers>().IsAnyHeld)
        {
            quietSince = Time.Now;
        }
        else if (Time.Now > quietSince + Patience)
        {
            quietSince = Time.Now;
            BuildingModule[] free = [.. modules.AllRootBuildingModules.Where(static module => module.IsIdle.Value && module.IsDraggable && module.IsPartiallyVisible())];
            if (free.Length > 0)
            {
                BuildingModule piece = free[next++ % free.Length];
                piece.Land();
                Stage.Get<Attention>().DrawTo(piece.Transform);
            }
        }
    }
}

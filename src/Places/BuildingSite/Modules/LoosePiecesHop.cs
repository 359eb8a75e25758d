using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Whatever comes to rest on its side or on its head gets up, so that one sees what it is and it hides nobody, and what lies behind a
/// house comes out. When nothing was touched for a while, one piece after the other hops where it lies, and those near by look at it.
/// </summary>
internal sealed class LoosePiecesHop : Component
{
    private const float Patience = 8;
    private const float SecondsOnSide = 1.5f;
    private const float Upright = 0.9f;
    private const float SecondsBehindHouse = 6;

    private BuildingModule? lying;
    private float liesSince;
    private float quietSince;
    private int next;

    [Inject]
    private readonly BuildingModuleController modules = null!;

    protected override void OnStart()
    {
        quietSince = Time.Now;
        Every.Seconds(SecondsBehindHouse).Subscribe(_ => FetchHidden()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        LiftLying();
        if (Stage.Get<Pointers>().IsAnyHeld)
        {
            quietSince = Time.Now;
        }
        else if (Time.Now > quietSince + Patience)
        {
            quietSince = Time.Now;
            BuildingModule[] free = [.. modules.AllRootBuildingModules.Where(static module => IsFree(module) && module.IsPartiallyVisible())];
            if (free.Length > 0)
            {
                BuildingModule piece = free[next++ % free.Length];
                piece.Land();
                Stage.Get<Attention>().DrawTo(piece.Transform);
            }
        }
    }

    private void LiftLying()
    {
        if (lying == null || !lying.Exists() || !IsLying(lying))
        {
            (lying, liesSince) = (null, Time.Now);
            foreach (BuildingModule module in modules.AllRootBuildingModules)
            {
                if (IsLying(module))
                {
                    lying = module;
                    break;
                }
            }
        }
        else if (Time.Now > liesSince + SecondsOnSide)
        {
            lying.HopTo(lying.Transform.Position);
        }
    }

    private void FetchHidden()
    {
        if (modules.VisibleFreeModules.FirstOrDefault(module => IsFree(module) && module.IsAtRest && IsBehindAnother(module)) is { } hidden)
        {
            hidden.HopTo(hidden.Transform.Position with { Z = modules.ZPlane });
        }
    }

    private bool IsBehindAnother(BuildingModule module) =>
        Stage.Get<Pointers>().Pick(ScreenPlaces.Of(module.SceneObject).Center).Object?.GetInParents<BuildingModule>() is { } seen && seen != module;

    private static bool IsFree(BuildingModule module) => module.IsIdle.Value && module.IsDraggable;

    private static bool IsLying(BuildingModule module) => IsFree(module) && module.Transform.Up.Y < Upright && module.IsAtRest;
}

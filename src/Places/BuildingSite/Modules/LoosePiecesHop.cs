using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>What lies behind a house comes out: no finger reaches it there, and the lorry would never bring another one.</summary>
internal sealed class LoosePiecesHop : Component
{
    private const float SecondsBehindHouse = 6;

    [Inject]
    private readonly BuildingModuleController modules = null!;

    protected override void OnStart() => Every.Seconds(SecondsBehindHouse).Subscribe(_ => FetchHidden()).AddTo(this);

    private void FetchHidden()
    {
        if (modules.VisibleFreeModules.FirstOrDefault(module => IsFree(module) && !module.HasOthersOnTop && module.IsAtRest && IsBehindAnother(module)) is { } hidden)
        {
            hidden.HopTo(hidden.Transform.Position with { Z = modules.ZPlane });
        }
    }

    private bool IsBehindAnother(BuildingModule module) =>
        Stage.Get<Pointers>().Pick(ScreenPlaces.Of(module.SceneObject).Center).Object?.GetInParents<BuildingModule>() is { } seen && seen != module;

    private static bool IsFree(BuildingModule module) => module.IsIdle.Value && module.IsDraggable;
}

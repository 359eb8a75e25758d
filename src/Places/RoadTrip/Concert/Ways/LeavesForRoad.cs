using Bravonauts.Menus;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>From a concert that has no road behind its curtain one goes on there.</summary>
internal sealed class LeavesForRoad : WayOut
{
    [Required] public Button? leave;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    public override IEnumerable<SceneName> Targets => [SceneName.PimsyOnAMotorbike_main];

    protected override void OnStart() => FirstToLeave(leave!.Clicked).Subscribe(_ =>
        sceneLoadingService.LoadScene(new SceneLoadingRequest(UICONST.GetSceneName(SceneName.PimsyOnAMotorbike_main), false,
            TransitionViewType.KippoCurtains, SceneObject.Scene!.Name))).AddTo(this);
}

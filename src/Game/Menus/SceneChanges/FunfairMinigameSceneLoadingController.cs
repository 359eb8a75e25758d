using Bravonauts.App;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Menus;

/// <summary>The way into a stall of the funfair, and out again: the first tap, button or visitor closes the curtains.</summary>
public sealed class FunfairMinigameSceneLoadingController : WayOut
{
    [Required] public SceneLoader? sceneLoader;
    public SceneName targetScene;
    public List<TouchInputComponent> touchTriggers = [];

    /// <summary>May carry an <see cref="IActorSource"/>.</summary>
    public Component? actorSourceComponent;
    public Button? backButtom;
    [Required] public CurtainController? curtains;

    public override IEnumerable<SceneName> Targets => [targetScene];

    protected override void OnStart()
    {
        Observable<Unit> visitors = actorSourceComponent is IActorSource source ? source.Actors.AsUnitObservable() : Observable.Empty<Unit>();
        Observable<Unit> back = backButtom?.Clicked.AsUnitObservable() ?? Observable.Empty<Unit>();
        FirstToLeave(Observable.Merge(ClicksToLeave(touchTriggers).AsUnitObservable(), visitors, back))
            .Do(_ => sceneLoader!.Expect(targetScene))
            .SelectMany(_ => curtains!.Close(false))
            .Subscribe(_ => sceneLoader!.LoadScene(targetScene, false))
            .AddTo(this);
    }
}

using Bravonauts.App;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Menus;

/// <summary>Leads to another scene when a trigger fires, after its transitions have played one by one.</summary>
public sealed class SubSceneLoadingController : Component
{
    [Required] public SceneLoader? sceneLoader;
    public SceneName targetScene;

    /// <summary>Each carries an <see cref="ITrigger"/>.</summary>
    public List<SceneObject> triggers = [];

    /// <inheritdoc cref="triggers"/>
    public List<SceneObject> transitions = [];

    public void Loadcene() => sceneLoader!.LoadScene(targetScene, false);

    protected override void OnStart() => triggers.AnyTriggered()
        .Select(_ => Transitions())
        .Switch()
        .Subscribe(_ => Loadcene())
        .AddTo(this);

    private Observable<Unit> Transitions()
    {
        if (transitions.Count == 0)
        {
            return Observable.Return(Unit.Default);
        }

        sceneLoader!.Expect(targetScene);
        return Observable.Concat(transitions.Select(transition => transition.Get<ITrigger>()!.Triggered)).TakeLast(1);
    }
}

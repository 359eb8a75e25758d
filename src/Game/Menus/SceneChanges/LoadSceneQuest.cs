/*
 * Accepts any actor, and on subscription to its quest asks the loader for the target scene.
 */
using Bravonauts.App;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Menus;

/// <summary>Leads to another scene as soon as an actor gets here.</summary>
public sealed class LoadSceneQuest : Component, IActorQuest
{
    [Required] public SceneLoader? sceneLoader;
    public SceneName targetScene;

    public bool CanPerform(IActor actor, IActivity hostActivity) => true;

    /// <summary>
    /// Deferred, so that calling StartQuest alone loads nothing; Free is answered at once, while
    /// the loader still waits its 0.2 seconds.
    /// </summary>
    public Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        Log.Info("also happening");
        sceneLoader!.LoadScene(targetScene, false);
        return Observable.Return(IActorQuest.QuestReturn.Free);
    });
}

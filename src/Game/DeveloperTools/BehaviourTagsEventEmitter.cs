using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.DeveloperTools;

/// <summary>Sends tags over a named stream when the key A is pressed, and says in the log when the relevant one comes by.</summary>
public sealed class BehaviourTagsEventEmitter : Component
{
    [Required] public BehaviourTagListScriptableStreamEvent? behaviourTagListStreamEvent;
    public List<ScriptableBehaviourTag> tags = [];
    public ScriptableBehaviourTag? relevantTag;

    protected override void OnStart() => behaviourTagListStreamEvent!.GetObservable()
        .Where(sent => relevantTag != null && sent.Contains(relevantTag))
        .Subscribe(_ => Log.Info("heeey")).AddTo(this);

    protected override void OnUpdate()
    {
        if (Stage.Get<Keyboard>().WentDown(Key.A))
        {
            behaviourTagListStreamEvent!.Emit(tags);
        }
    }
}

using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

/// <summary>Takes away what exists only in English. It comes back with the next scene.</summary>
public sealed class UIDisableGameObjectsWhenLanguageIsNotEnglish : Component
{
    private const string englishCode = "en";

    public List<SceneObject> objects = [];

    protected override void OnStart() => Stage.Get<Languages>().Current
        .Where(_ => Stage.Get<Languages>().CurrentCode != englishCode)
        .Subscribe(_ => objects.ForEach(static only => only.SetActive(false)))
        .AddTo(this);
}

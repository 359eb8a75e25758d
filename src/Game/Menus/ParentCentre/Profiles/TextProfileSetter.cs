using Bravonauts.App;
using Bravonauts.DeveloperTools;
using R3;

namespace Bravonauts.Menus;

/// <summary>Gives the label beside it a shared look, and the one of the new language whenever that changes.</summary>
public sealed class TextProfileSetter : Component
{
    [Required][AppendButton(nameof(SetNow))] public TextProfileSo? textProfile;

    public void SetNow() => ApplyPreset(textProfile!.GetPreset(Stage.Get<Languages>().Current.Value));

    protected override void OnWake() => Stage.Get<Languages>().Current.Subscribe(_ => SetNow()).AddTo(this);

    private void ApplyPreset(TextPresetVo? preset) => (preset ?? textProfile!.GetFallbackPreset()).ApplyTo(Get<Label>()!);
}

using R3;

namespace Bravonauts.Casting;

/// <summary>Gives a character the face it begins with, once all else has started.</summary>
public sealed class InitialFaceSetter : Component
{
    [Required] public FacialExpressionPresetSo? initialFace;

    protected override void OnStart() => Every.FrameEnd.Take(1)
        .Subscribe(_ => Get<IFacialExpressionsComponent>()?.SetFaceIndefinitely(initialFace!))
        .AddTo(this);
}

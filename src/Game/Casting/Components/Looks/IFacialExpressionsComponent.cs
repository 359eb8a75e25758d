using System.Globalization;
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>An actor's printed face. Each new order ends the one before.</summary>
public interface IFacialExpressionsComponent : IActorComponent
{
    /// <summary>Emits each face when its time is up, and ends after the last one or when another order comes.</summary>
    Observable<(FacialExpressionPresetSo, float)> StartExpressionSequenceStream(FacialExpressionSequenceVo sequence);

    void StartExpressionSequence(FacialExpressionSequenceVo sequence);

    void ResetToDefault();

    void SetFaceIndefinitely(FacialExpressionPresetSo expression);
}

/// <summary>One face: its place in the atlas.</summary>
public sealed class FacialExpressionPresetSo : DataAsset
{
    public Vector2 offsetLocation;

    public Vector2 OffsetLocation => offsetLocation;

    public void SetOffset(Vector2 offset) => offsetLocation = offset;
}

[Authored]
public sealed class FacialExpressionVo
{
    public FacialExpressionPresetSo? expression;

    /// <summary>Seconds, from 0 to 20.</summary>
    public float duration = 1;

    public string groupName =>
        string.Create(CultureInfo.InvariantCulture,
            $"{expression?.Name.Replace("_facialExpressionPreset", "") ?? "Unassigned"} - {duration} seconds");
}

[Authored]
public sealed class FacialExpressionSequenceVo
{
    public List<FacialExpressionVo> expressions = [];

    public List<FacialExpressionVo> Expressions => expressions;
}

public sealed class FacialExpressionSequencePresetSo : DataAsset
{
    public FacialExpressionSequenceVo sequence = new();

    public FacialExpressionSequenceVo Vo => sequence;
}

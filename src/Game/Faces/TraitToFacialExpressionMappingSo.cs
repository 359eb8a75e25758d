using Bravonauts.Casting;

namespace Bravonauts.Faces;

/// <summary>The face that somebody makes for as long as he has a trait.</summary>
[Authored]
public sealed class TraitToFacialExpressionMapVo
{
    public FacialExpressionPresetSo? facialExpressionPreset;
    public Trait? Trait;

    public string groupName => Trait == null ? "Untitled" : $"{Trait.Name} - {facialExpressionPreset}";
}

public sealed class TraitToFacialExpressionMappingSo : DataAsset
{
    public List<TraitToFacialExpressionMapVo> traitMapVos = [];

    public List<TraitToFacialExpressionMapVo> TraitMapping => traitMapVos;
}

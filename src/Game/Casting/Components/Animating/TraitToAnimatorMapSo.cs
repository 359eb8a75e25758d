namespace Bravonauts.Casting;

/// <summary>Shows an actor's trait as a switch of its animator.</summary>
[Authored]
public sealed class TraitMapVo
{
    public string ParamName = "Unassigned";
    public Trait? Trait;

    /// <summary>Switches that go off when the trait comes.</summary>
    public List<string> Negates = [];
}

public sealed class TraitToAnimatorMapSo : DataAsset
{
    public List<TraitMapVo> traitMapVos = [];

    public List<TraitMapVo> TraitMapping => traitMapVos;
}

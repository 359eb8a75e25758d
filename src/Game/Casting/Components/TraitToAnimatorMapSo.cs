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

/// <summary>The parameters of each animator controller by name.</summary>
public sealed class AnimatorControllerParamsListSo : DataAsset
{
    public List<AnimatorParamListVo> animatorsList = [];

    public List<string> GetControllerNames() => [.. animatorsList.Select(entry => entry.ControllerName).Distinct()];

    public List<string>? GetParamsForAnimator(string controllerName) =>
        animatorsList.Find(entry => entry.ControllerName == controllerName) is { } entry ? [.. entry.ControllerParams] : null;
}

[Authored]
public sealed class AnimatorParamListVo
{
    public string ControllerName = "None";
    public List<string> ControllerParams = [];
}

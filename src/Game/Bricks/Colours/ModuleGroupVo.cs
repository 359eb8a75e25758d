namespace Bravonauts.BrickBuilding;

/// <summary>Parts of a set piece that have one colour.</summary>
[Authored]
public sealed class ModuleGroupVo
{
    public Color groupColor = Color.White;
    public List<Renderer> elements = [];

    public ModuleGroupVo() { }

    public ModuleGroupVo(ModuleGroupVo other) => (groupColor, elements) = (other.groupColor, [.. other.elements]);

    public Color GroupColor => groupColor;

    public IReadOnlyList<Renderer> Renderers => elements;

    public void AddRange(IEnumerable<Renderer> renderers) => elements.AddRange(renderers);

    /// <summary>Paints all of them. Each has a material of its own from then on.</summary>
    public void ColorChanged()
    {
        foreach (Renderer part in elements)
        {
            ZorbelBrickMaterial paint = part.Get<ZorbelBrickMaterial>() ?? part.SceneObject.Add<ZorbelBrickMaterial>();
            paint.Color = groupColor;
        }
    }
}

/// <summary>On a set piece whose parts are coloured in groups.</summary>
public sealed class BuildingModuleColorizer : Component
{
    public List<ModuleGroupVo> groups = [];
    public Transform? parent;
    public List<Renderer> renderers = [];

    public IReadOnlyList<ModuleGroupVo> Groups => groups;

    /// <summary>Lists all that could be coloured.</summary>
    public void GetAllChildRenderers() => renderers = parent!.SceneObject.GetAllInChildren<Renderer>(includeInactive: true);
}

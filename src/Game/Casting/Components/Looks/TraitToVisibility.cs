using R3;

namespace Bravonauts.Casting;

/// <summary>What is seen of an actor only while it has a trait, or only while it has it not.</summary>
[Authored]
public sealed class TraitToRendererMapping
{
    public Trait? trait;
    public bool visibleWhenTrue;
    public List<Renderer> renderers = [];

    public Trait? Trait => trait;

    public string Name => trait?.Name ?? "Unassigned";

    public void ToggleVisibility(bool isVisible) => renderers.ForEach(renderer => renderer.Enabled = isVisible == visibleWhenTrue);
}

/// <summary>Shows and hides parts of an actor by its traits.</summary>
public sealed class TraitToVisibility : Component
{
    public List<TraitToRendererMapping> traitMaps = [];

    protected override void OnStart()
    {
        IActor actor = Get<IActor>()!;
        foreach (TraitToRendererMapping mapping in traitMaps)
        {
            if (mapping.Trait != null)
            {
                actor.GetTrait(mapping.Trait).Subscribe(mapping.ToggleVisibility).AddTo(this);
            }
        }
    }
}

using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.SpaceStation;

/// <summary>On every brick for the machine. The brick wears the colour that it carries.</summary>
public sealed class BABSBrickPropertyData : Component
{
    public BABSBrickData data = new();
    public List<ZorbelBrickMaterial> brickMaterials = [];

    public BABSBrickData Data => data;

    protected override void OnStart() => brickMaterials.ForEach(material => material.Color = data.Color);
}

/// <summary>Shows on the machine what a slot has got.</summary>
public abstract class BABSBrickPropertyHolder : Component
{
    public abstract void OnUpdate(BABSBrickData data);
}

public sealed class BABSBrickColorHolder : BABSBrickPropertyHolder
{
    public List<MeshRenderer> renderers = [];

    public override void OnUpdate(BABSBrickData data) => renderers.ForEach(renderer => renderer.Material!.Color = data.Color);
}

public sealed class BABSBrickEffectHolder : BABSBrickPropertyHolder
{
    public override void OnUpdate(BABSBrickData data)
    {
    }
}

public sealed class BABSBrickAudioHolder : BABSBrickPropertyHolder
{
    public override void OnUpdate(BABSBrickData data)
    {
    }
}

using System.Numerics;

namespace Bravonauts.BrickBuilding;

/// <summary>The plastic of a brick or of a set piece made of bricks. Equal ones share a material, until one of them is recoloured.</summary>
public sealed class ZorbelBrickMaterial : Component
{
    public Presets materialPreset;
    public Color color = Color.White;
    public Texture? decal;
    public Vector2 decalTiling = Vector2.One;
    public Vector2 decalOffset;
    public Texture? shadowMap;
    public Texture? normalMap;

    /// <summary>Forced on the material, and so on all that share it.</summary>
    public int renderQueue = Material.QueueOfShader;

    private Renderer? renderer;

    /// <summary>To give back what was taken, whatever became of the colour since.</summary>
    private ZorbelMaterialManager.MaterialData? borrowed;

    /// <summary>Finishes.</summary>
    public enum Presets
    {
        ShinyPlasticRound = 0,
        ShinyPlasticBoxy = 1,
        SatinRubber = 2,
        Transparent = 3,
        Gold = 4,
        Silver = 5,
        Hair = 6,
    }

    /// <summary>Setting it recolours this one alone.</summary>
    public Color Color
    {
        get => color;
        set
        {
            color = value;
            Refresh();
            if (renderer?.SharedMaterial is { } shown && shown.Color != value)
            {
                HandleColorChange(value);
            }
        }
    }

    public void HandleColorChange(Color colour) => renderer!.Material.Color = colour;

    /// <summary>Dresses the renderer, if that was not done yet.</summary>
    public void Refresh()
    {
        if (renderer == null)
        {
            GetMaterial();
        }
    }

    public void GetMaterial()
    {
        renderer ??= Get<Renderer>();
        if (renderer == null)
        {
            return;
        }

        GiveBack();
        borrowed = new ZorbelMaterialManager.MaterialData(materialPreset, color, decal, decalTiling, decalOffset, shadowMap, normalMap);
        Material shared = Stage.Get<ZorbelMaterialManager>().GetMaterial(borrowed);
        renderer.SharedMaterial = shared;
        if (renderQueue != Material.QueueOfShader)
        {
            shared.RenderQueue = renderQueue;
        }
    }

    protected override void OnWake() => GetMaterial();

    protected override void OnDestroy() => GiveBack();

    private void GiveBack()
    {
        if (borrowed != null)
        {
            Stage.Get<ZorbelMaterialManager>().RemoveMaterial(borrowed);
            borrowed = null;
        }
    }
}

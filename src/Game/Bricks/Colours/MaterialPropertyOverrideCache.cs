using System.Numerics;

namespace Bravonauts.BrickBuilding;

/// <summary>What one renderer shows beside its material: a picture, bumps and a baked shadow of its own.</summary>
[Authored]
public sealed class MaterialPropertyOverridesVo
{
    public Material? Material;
    public Renderer? Renderer;
    public Texture? DecalMap;
    public Texture? NormalMap;
    public Texture? ShadowMap;

    /// <summary>Of the picture.</summary>
    public Vector2 Tiling;
    public Vector2 Offset;

    /// <summary>For those who author it.</summary>
    public string GroupName => $"{Renderer?.SceneObject.Name}: {Material?.Name}";
}

/// <summary>
/// Gives each listed renderer its material and what it shows beside it when the scene wakes. So bricks can share a material and still have
/// pictures of their own. Whoever authors a set piece lets it look once for what all renderers below it show.
/// </summary>
public sealed class MaterialPropertyOverrideCache : Component
{
    private static readonly ShaderProperty decalOffsetId = "_DecalOffset";
    private static readonly ShaderProperty decalTilingId = "_DecalTiling";
    private static readonly ShaderProperty normalMapId = "_NormalMap";
    private static readonly ShaderProperty shadowMapId = "_ShadowMap";
    private static readonly ShaderProperty decalMapId = "_DecalMap";

    public List<MaterialPropertyOverridesVo> overridesList = [];

    /// <summary>The others below this one. With two or more of them this one has nothing of its own.</summary>
    public List<MaterialPropertyOverrideCache> childCaches = [];

    public static bool OverridesPresent(Texture? decal, Texture? normal, Texture? shadow) => decal != null || normal != null || shadow != null;

    /// <summary>Lists what the renderers on and below this object show now.</summary>
    public void UpdateCache()
    {
        int before = overridesList.Count;
        overridesList.Clear();
        childCaches = [.. SceneObject.GetAllInChildren<MaterialPropertyOverrideCache>().Where(cache => cache != this)];
        if (childCaches.Count > 1)
        {
            return;
        }

        foreach (Renderer renderer in SceneObject.GetAllInChildren<Renderer>())
        {
            MaterialValues shown = renderer.Overrides;
            (Texture? decal, Texture? normal, Texture? shadow) =
                (shown.GetTexture(decalMapId), shown.GetTexture(normalMapId), shown.GetTexture(shadowMapId));
            if (OverridesPresent(decal, normal, shadow))
            {
                overridesList.Add(new MaterialPropertyOverridesVo
                {
                    Material = renderer.SharedMaterial,
                    Renderer = renderer,
                    DecalMap = decal,
                    NormalMap = normal,
                    ShadowMap = shadow,
                    Tiling = Read(decalTilingId),
                    Offset = Read(decalOffsetId),
                });
            }

            Vector2 Read(ShaderProperty name) => new(shown.GetVector(name).X, shown.GetVector(name).Y);
        }

        Log.Info($"<color=green><b>>>> Added {overridesList.Count - before} property overrides to cache</b></color>");
    }

    /// <summary>Puts all of it back, also what the caches below have listed.</summary>
    public void ApplyPropsToCached()
    {
        Log.Info("<color=cyan><b>>>> SetFromCache</b></color>");
        childCaches.ForEach(static cache => cache.ApplyPropsToCached());
        if (childCaches.Count <= 1)
        {
            ApplyCache();
        }
    }

    protected override void OnWake() => ApplyCache();

    private void ApplyCache()
    {
        foreach (MaterialPropertyOverridesVo wanted in overridesList.Where(static wanted => wanted.Renderer.Exists()))
        {
            wanted.Renderer!.SharedMaterial = wanted.Material;
            MaterialValues shown = new();
            if (wanted.DecalMap != null)
            {
                shown.SetTexture(decalMapId, wanted.DecalMap);
                shown.SetVector(decalTilingId, new Vector4(wanted.Tiling, 0, 0));
                shown.SetVector(decalOffsetId, new Vector4(wanted.Offset, 0, 0));
            }

            if (wanted.NormalMap != null)
            {
                shown.SetTexture(normalMapId, wanted.NormalMap);
            }

            if (wanted.ShadowMap != null)
            {
                shown.SetTexture(shadowMapId, wanted.ShadowMap);
            }

            wanted.Renderer.Overrides.CopyFrom(shown);
        }
    }
}

/// <summary>The asset beside it. It holds nothing.</summary>
public sealed class MaterialPropertyOverriderSo : DataAsset;

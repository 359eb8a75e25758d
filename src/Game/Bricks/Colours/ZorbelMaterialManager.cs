/*
 * Keeps plastic materials in a table under the text of their look and counts the borrowers of
 * each. GetMaterial finds or builds the entry and adds one to its count; RemoveMaterial takes one
 * off and drops the entry at zero. ZorbelBrickMaterial keeps the MaterialData it borrowed with,
 * because each loan has to be given back once under the same ID. What is changed on a lent
 * material shows on all its borrowers.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Lends each distinct look of plastic one material, so that all bricks with that look are drawn together.
/// It goes when the last one has given it back.
/// </summary>
public sealed class ZorbelMaterialManager : StageSystem
{
    private static readonly ShaderProperty MainTex = new("_MainTex");
    private static readonly ShaderProperty BumpMap = new("_BumpMap");
    private static readonly ShaderProperty ShadowMap = new("_ShadowMap");
    private static readonly ShaderProperty DecalScale = new("_Scale");
    private static readonly ShaderProperty DecalOffset = new("_Offset");

    /// <summary>
    /// Keyed by MaterialData.ID. Between calls each entry has a count of at least 1.
    /// </summary>
    private readonly Dictionary<string, MaterialStoreData> materials = [];

    public int Count => materials.Count;

    public Material GetMaterial(MaterialData look)
    {
        if (!materials.TryGetValue(look.ID, out MaterialStoreData? stored))
        {
            stored = new MaterialStoreData(CreateMaterial(look));
            materials.Add(look.ID, stored);
        }

        // Counts found and new entries alike, as a new one starts at 0. Three bricks of one look
        // bring it to 3, and the third return empties it.
        stored.Count++;
        return stored.Material;
    }

    public void RemoveMaterial(MaterialData look)
    {
        // A look without an entry is only logged, so no count drops below zero.
        if (!materials.TryGetValue(look.ID, out MaterialStoreData? stored))
        {
            Log.Info($"[PlasticMaterialManager::RemoveMaterial] Attempting to remove a material not added to cache ({look.ID})");
            return;
        }

        if (--stored.Count == 0)
        {
            // From here on the look is unknown, so the next GetMaterial for it builds another
            // material.
            materials.Remove(look.ID);
        }
    }

    /// <summary>Gives a material the shine of its finish. Finishes that are not listed leave it as it is.</summary>
    public static void HandlePresetChange(ZorbelBrickMaterial.Presets preset, Material material)
    {
        MaterialValues values = material.Values;
        switch (preset)
        {
            case ZorbelBrickMaterial.Presets.ShinyPlasticRound or ZorbelBrickMaterial.Presets.ShinyPlasticBoxy:
                Shine(Color.White, 0.7f);
                values.SetColor("_SpecularColor2", Color.White.WithAlpha(0.0784f));
                break;
            case ZorbelBrickMaterial.Presets.SatinRubber:
                Shine(new Color(0.3f, 0.3f, 0.3f), 0.1f);
                values.SetColor("_SpecularColor2", Color.White.WithAlpha(0));
                break;
            case ZorbelBrickMaterial.Presets.Gold:
                // Replaces the colour from the look, so a gold material starts with this tone
                // whatever was asked for.
                material.Color = new Color(0.984f, 0.676f, 0.031f);
                Shine(Color.White, 0.5f);
                break;
            case ZorbelBrickMaterial.Presets.Hair:
                values.SetFloat("_Smoothness", 0.5f);
                values.SetFloat("_Smoothness2", 0.35f);
                values.SetFloat("_Width", 0.2f);
                values.SetFloat("_Width2", 2);
                values.SetVector("_Specular2_Dir", new Vector4(0, 0.66f, 0.28f, 0));
                break;
        }

        void Shine(Color color, float smoothness)
        {
            values.SetColor("_SpecularColor", color);
            values.SetFloat("_Smoothness", smoothness);
        }
    }

    private static Material CreateMaterial(MaterialData look)
    {
        var made = new Material(look.ID, Shaders.Plastic) { Color = look.color };
        made.Values.SetTexture(MainTex, look.decal);
        made.Values.SetTexture(BumpMap, look.normalMap);
        made.Values.SetTexture(ShadowMap, look.shadowMap);
        made.Values.SetVector(DecalScale, new Vector4(look.decalTiling, 0, 0));
        made.Values.SetVector(DecalOffset, new Vector4(look.decalOffset, 0, 0));
        // Has to follow the setting of Color, or the look's colour would overwrite the one that
        // Gold brings.
        HandlePresetChange(look.materialPreset, made);
        return made;
    }

    /// <summary>A look. Two are the same when they can't be told apart on a brick.</summary>
    public sealed record MaterialData(
        ZorbelBrickMaterial.Presets materialPreset,
        Color color,
        Texture? decal,
        Vector2 decalTiling,
        Vector2 decalOffset,
        Texture? shadowMap,
        Texture? normalMap,
        int renderQueue = 0)
    {
        /// <summary>
        /// Worked out once, when the look is made; a copy from a "with" expression keeps the old
        /// text. Colours are rounded to three decimals, tiling and offset to two. So reds of 0.5001
        /// and 0.5004 both read 0.500 and, if all else is equal, share the material built for
        /// whoever asked first.
        /// </summary>
        public string ID { get; } = string.Create(
            CultureInfo.InvariantCulture,
            $"{materialPreset}_RGBA({color.R:F3}, {color.G:F3}, {color.B:F3}, {color.A:F3})_{TextOf(decal)}_({decalTiling.X:F2}, {decalTiling.Y:F2})_({decalOffset.X:F2}, {decalOffset.Y:F2})_{TextOf(shadowMap)}_{TextOf(normalMap)}_{renderQueue}");

        /// <summary>Names alone don't tell pictures apart.</summary>
        private static string TextOf(Texture? texture) => texture == null ? "" : $"{texture.Name} {RuntimeHelpers.GetHashCode(texture)}";
    }

    private sealed class MaterialStoreData(Material material)
    {
        public Material Material => material;

        public int Count { get; set; }
    }
}

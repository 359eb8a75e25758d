using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>
/// Values for a shader by name. A material holds one set; a renderer can lay another over it,
/// which wins and survives a change of material.
/// </summary>
public sealed class MaterialValues : ICopyable<MaterialValues>
{
    private readonly List<(ShaderProperty Name, Vector4 Value)> vectors = [];
    private readonly List<(ShaderProperty Name, Texture? Value)> textures = [];

    /// <summary>Raised at every change.</summary>
    public int Version { get; private set; }

    /// <summary>Vectors and pictures, for whoever doesn't know their names.</summary>
    public IEnumerable<(string Name, object? Value)> All => vectors.Select(static it => (it.Name.ToString(), (object?)it.Value))
        .Concat(textures.Select(static it => (it.Name.ToString(), (object?)it.Value)));

    /// <summary>Numbers and colours are kept as vectors, with a number in the first place.</summary>
    public bool TryGetVector(ShaderProperty name, out Vector4 value)
    {
        foreach ((ShaderProperty known, Vector4 kept) in vectors)
        {
            if (known == name)
            {
                value = kept;
                return true;
            }
        }

        value = default;
        return false;
    }

    public bool TryGetTexture(ShaderProperty name, [NotNullWhen(true)] out Texture? value)
    {
        foreach ((ShaderProperty known, Texture? kept) in textures)
        {
            if (known == name)
            {
                value = kept;
                return value != null;
            }
        }

        value = null;
        return false;
    }

    public float GetFloat(ShaderProperty name) => TryGetVector(name, out Vector4 value) ? value.X : 0;

    public Vector4 GetVector(ShaderProperty name) => TryGetVector(name, out Vector4 value) ? value : default;

    public Color GetColor(ShaderProperty name) => TryGetVector(name, out Vector4 value) ? value : Color.White;

    public Texture? GetTexture(ShaderProperty name) => TryGetTexture(name, out Texture? value) ? value : null;

    public void SetFloat(ShaderProperty name, float value) => SetVector(name, new Vector4(value, 0, 0, 0));

    public void SetColor(ShaderProperty name, Color value) => SetVector(name, value);

    public void SetVector(ShaderProperty name, Vector4 value) => Set(vectors, name, value);

    public void SetTexture(ShaderProperty name, Texture? value) => Set(textures, name, value);

    public void CopyFrom(MaterialValues other)
    {
        vectors.Clear();
        vectors.AddRange(other.vectors);
        textures.Clear();
        textures.AddRange(other.textures);
        Version++;
    }

    MaterialValues ICopyable<MaterialValues>.CopyFor(CopyMap map)
    {
        var copy = new MaterialValues();
        copy.CopyFrom(this);
        return copy;
    }

    /// <summary>For what belongs to a material but is no value by name.</summary>
    internal void MarkChanged() => Version++;

    private void Set<T>(List<(ShaderProperty Name, T Value)> values, ShaderProperty name, T value)
    {
        for (int i = 0; i < values.Count; i++)
        {
            if (values[i].Name != name)
            {
                continue;
            }

            if (!EqualityComparer<T>.Default.Equals(values[i].Value, value))
            {
                values[i] = (name, value);
                Version++;
            }

            return;
        }

        values.Add((name, value));
        Version++;
    }
}

using System.Numerics;
using R3;

namespace Engine;

/// <summary>
/// Something that can be seen. It draws with shared materials until code asks for its own one;
/// from then on the copy is its material, and the shared one stays untouched.
/// </summary>
public abstract class Renderer : Component
{
    /// <summary>Draws over lower layers and orders, whatever the depth. Holds for sprites, lines and particles alike.</summary>
    public int sortingLayer;
    public int sortingOrder;
    public bool castsShadow = true;

    [Authored]
    private Material[] materials = [];

    [Authored]
    private MaterialValues? overrides;

    private Subject<bool>? seen;
    private Vector3 shownFrom;

    /// <summary>The box in the world around what is drawn.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>The material as it is, shared with whoever else uses it.</summary>
    public Material? SharedMaterial
    {
        get => materials.Length > 0 ? materials[0] : null;
        set => SharedMaterials = value == null ? [] : [value, .. materials.Skip(1)];
    }

    public IReadOnlyList<Material> SharedMaterials
    {
        get => materials;
        set => materials = [.. value];
    }

    /// <summary>The renderer's own material. Even reading it makes the copy.</summary>
    public Material Material
    {
        get
        {
            OwnMaterials();
            return materials[0];
        }
        set => SharedMaterial = value;
    }

    internal Material[] MaterialArray => materials;

    /// <summary>Values that win over the materials' and survive their replacement. A copy begins with the same.</summary>
    public MaterialValues Overrides => overrides ??= new MaterialValues();

    /// <summary>A camera had it in view in the last frame.</summary>
    public bool IsSeen { get; private set; }

    /// <summary>Emits when it comes into view and when it leaves it.</summary>
    public Observable<bool> SeenChanged => seen ??= new Subject<bool>();

    /// <summary>Somebody wants to hear at once when it leaves the view.</summary>
    internal bool IsWatched => seen != null;

    /// <summary>How much of its size is drawn. Nobody but the eye notices: to fingers, and for whatever it does, it has all of it.</summary>
    public float ShownSize { get; private set; } = 1;

    internal int PlaceInVisibility { get; set; }

    /// <summary>Decides which of two renderers lies on top when nothing else does: the later one.</summary>
    internal long Number { get; set; }

    /// <summary>What the window keeps about it between two pictures.</summary>
    internal object? Drawn { get; set; }

    /// <summary>Draws itself as quads for this camera. Meshes don't: the window draws them as they are.</summary>
    public virtual void Paint(Painting painting, Camera camera) { }

    /// <param name="size">1 is all of it.</param>
    /// <param name="from">The place in the world from which it grows, or into which it shrinks.</param>
    public void ShowAt(float size, Vector3 from) => (ShownSize, shownFrom) = (size, from);

    /// <summary>For a copy in the same place.</summary>
    public void ShowLike(Renderer original) => ShowAt(original.ShownSize, original.shownFrom);

    /// <summary>Where it is drawn, from where it is.</summary>
    internal Matrix4x4 Shown(Matrix4x4 world) => ShownSize == 1 ? world : world * Matrix4x4.CreateScale(ShownSize, shownFrom);

    protected internal override void OnEnable() => Stage.Get<Visibility>().Add(this);

    protected internal override void OnDisable() => Stage.Get<Visibility>().Remove(this);

    /// <summary>Whether it lies at least partly in view.</summary>
    internal virtual bool IsIn(in ViewPlanes view) => view.Touches(Bounds);

    internal void SetSeen(bool isSeen)
    {
        if (IsSeen != isSeen)
        {
            IsSeen = isSeen;
            seen?.OnNext(isSeen);
        }
    }

    private void OwnMaterials()
    {
        if (materials.Length == 0)
        {
            materials = [new Material("None", Shaders.Plastic) { Owner = this }];
        }

        foreach (Material material in materials)
        {
            if (material.Owner != this)
            {
                // A new array, since a copy of this renderer may share the old one.
                materials = Array.ConvertAll(materials, each => each.Owner == this ? each : each.CopyFor(this));
                return;
            }
        }
    }
}

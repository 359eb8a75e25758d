/*
 * Collects see-through renderers and mesh instances, sorts them and draws them in one pass in
 * which painted sprites and meshes can alternate. `Draw` sorts the items, then `Paint` lets the
 * renderers write into one shared painting and notes a halt wherever a mesh or a change of sprite
 * masks must come between. The painting is uploaded once, and `Draw` then walks the halts, drawing
 * the stretches up to each one before the halt itself. Items stay in the list until `Clear`, while
 * the painting, halts and open masks are rebuilt by `Paint`.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>All that blends over what is behind it, drawn by sorting layer, order and queue, and then from back to front.</summary>
internal sealed class SeeThroughList(GL gl, MeshBatches meshes, PaintingDrawer paintings)
{
    private readonly List<Item> items = [];
    private readonly List<Halt> halts = [];
    private readonly List<SpriteMask> openMasks = [];
    private readonly Painting painting = new();

    public void Clear() => items.Clear();

    /// <summary>Something that paints itself.</summary>
    public void Add(Renderer renderer, float depth) => items.Add(new Item(renderer, Material.TransparentQueue, depth, null, 0));

    /// <summary>
    /// Each instance is an item of its own, so it can be sorted between sprites and other
    /// instances.
    /// </summary>
    public void Add(Renderer renderer, float depth, MeshBatch batch, int instance) =>
        items.Add(new Item(renderer, batch.Look.Queue, depth, batch, instance));

    public void Draw(Camera camera)
    {
        if (items.Count == 0)
        {
            return;
        }

        items.Sort();
        Paint(camera);
        paintings.Upload(painting);
        gl.Enable(EnableCap.Blend);
        int next = 0;
        foreach (Halt halt in halts)
        {
            paintings.Draw(painting, next, halt.Stretch);
            next = halt.Stretch;
            if (halt.Batch == null)
            {
                // Clearing obeys the stencil mask, so just the sprite bit is wiped and the other
                // stencil bits survive.
                gl.StencilMask(PaintingDrawer.SpriteBit);
                gl.Clear(ClearBufferMask.StencilBufferBit);
            }
            else
            {
                // The colour is added in full, so the mesh must deliver it already multiplied by
                // its alpha.
                gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
                meshes.DrawOne(halt.Batch, halt.Instance);
            }
        }

        paintings.Draw(painting, next, painting.Stretches.Length);
        gl.Disable(EnableCap.Blend);
    }

    private void Paint(Camera camera)
    {
        painting.Clear();
        halts.Clear();
        openMasks.Clear();
        List<SpriteMask> masks = camera.Stage.Get<Visibility>().Masks;
        // The span looks straight into the list's storage, so nothing may be added to or removed
        // from `items` while renderers paint.
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Batch != null)
            {
                AddHalt(item.Batch, item.Instance);
                continue;
            }

            if (item.Renderer is SpriteRenderer { maskInteraction: not MaskInteraction.None })
            {
                OpenMasksFor(item.Renderer, masks);
            }

            // A renderer that throws is logged and the rest still get painted.
            try
            {
                item.Renderer.Paint(painting, camera);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, item.Renderer);
            }
        }
    }

    /// <summary>Whatever was painted so far is drawn first.</summary>
    private void AddHalt(MeshBatch? batch, int instance)
    {
        painting.Part();
        // `Draw` takes this index as an exclusive end: with three stretches after `Part` the halt
        // holds 2, so stretches 0 and 1 come before it and 2 after.
        halts.Add(new Halt(Math.Max(0, painting.Stretches.Length - 1), batch, instance));
    }

    private void OpenMasksFor(Renderer renderer, List<SpriteMask> masks)
    {
        int known = 0;
        bool isSame = true;
        foreach (SpriteMask mask in masks)
        {
            if (mask.Concerns(renderer))
            {
                isSame &= known < openMasks.Count && openMasks[known] == mask;
                known++;
            }
        }

        // The count matters too: with masks A and B open and a renderer that only A concerns,
        // `isSame` stays true but 1 is not 2, so the masks are painted anew.
        if (isSame && known == openMasks.Count)
        {
            return;
        }

        AddHalt(null, 0);
        openMasks.Clear();
        foreach (SpriteMask mask in masks)
        {
            if (mask.Concerns(renderer))
            {
                openMasks.Add(mask);
                mask.Paint(painting);
            }
        }
    }

    /// <summary>Between two stretches of the painting: a mesh to draw, or without one the sprite masks to forget.</summary>
    private readonly record struct Halt(int Stretch, MeshBatch? Batch, int Instance);

    private readonly record struct Item(Renderer Renderer, int Queue, float Depth, MeshBatch? Batch, int Instance) : IComparable<Item>
    {
        public int CompareTo(Item other)
        {
            int order = Renderer.sortingLayer.CompareTo(other.Renderer.sortingLayer);
            order = order != 0 ? order : Renderer.sortingOrder.CompareTo(other.Renderer.sortingOrder);
            order = order != 0 ? order : Queue.CompareTo(other.Queue);
            // The operands are swapped so that the greater depth comes first: 5 is drawn before 2.
            order = order != 0 ? order : other.Depth.CompareTo(Depth);
            // `List.Sort` isn't stable, so the number settles ties between renderers that would
            // otherwise have no fixed order.
            return order != 0 ? order : Renderer.Number.CompareTo(other.Renderer.Number);
        }
    }
}

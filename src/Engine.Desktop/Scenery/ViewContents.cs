using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Finds all that a camera has in view, and hands it on: meshes to their batches, what blends or paints itself to the see-through things.
/// </summary>
internal sealed class ViewContents(MeshBatches meshes, SeeThroughList seeThrough)
{
    /// <summary>Shadows that fall farther away than this would be specks, and make all others coarser.</summary>
    private const float FarthestShadow = 120;

    private static readonly Mesh Patch = new("Patch")
    {
        Positions = [Vector3.Zero, Vector3.UnitY, Vector3.UnitX],
        TextureCoordinates = [Vector2.Zero, Vector2.UnitY, Vector2.UnitX],
        Triangles = [0, 1, 2],
    };

    private Camera camera = null!;

    /// <summary>How wide a dot of the picture is, for each unit of distance.</summary>
    private float dotSize;

    /// <summary>The box around what is solid, and how far it reaches.</summary>
    private Bounds? solid;
    private float deepest;

    /// <summary>Returns the box around what is solid, as far away as shadows are seen.</summary>
    /// <param name="height">Of the picture, in dots.</param>
    public Bounds Collect(Camera seenBy, ReadOnlySpan<Renderer> renderers, int height, in PictureQuality quality, ShadowReach shadows)
    {
        camera = seenBy;
        dotSize = camera.orthographic
            ? 2 * camera.orthographicSize / height
            : 2 * MathF.Tan(camera.fieldOfView * MathF.PI / 360) / height;
        (solid, deepest) = (null, 0);
        meshes.Clear(quality);
        seeThrough.Clear();
        var planes = new ViewPlanes(camera);
        foreach (Renderer renderer in renderers)
        {
            if (!planes.Draws(renderer.SceneObject.Layer))
            {
                continue;
            }

            if (DrawnFormOf(renderer) is not { } drawn)
            {
                Bounds bounds = renderer.Bounds;
                if (planes.Touches(bounds))
                {
                    seeThrough.Add(renderer, DepthOf(bounds.Center));
                }

                continue;
            }

            // Who tries out how to dissolve may wait beside the picture.
            bool isInView = planes.Touches(drawn.Bounds) || drawn.IsDissolving;
            if (isInView || (renderer.castsShadow && planes.Touches(shadows.Of(drawn.Bounds))))
            {
                Add(renderer, drawn, isInView);
            }
        }

        return solid is { } all ? ViewBox.Of(camera, Math.Min(deepest, FarthestShadow)).Overlap(all) : new Bounds(-Vector3.One, Vector3.One);
    }

    /// <summary>
    /// Takes a sample of how a thing looks, wherever it is and whether or not it is switched on. A stiff one may have no mesh yet, and won't
    /// need it for long.
    /// </summary>
    public void CollectSample(Renderer renderer, in PictureQuality quality)
    {
        meshes.Clear(quality);
        seeThrough.Clear();
        var figure = renderer as SkinnedMeshRenderer;
        var sample = new DrawnMesh(meshes, figure == null ? null : new Skin(figure));
        sample.Refresh(renderer, figure == null ? Patch : figure.mesh);
        foreach (ref readonly DrawnPart part in CollectionsMarshal.AsSpan(sample.Parts))
        {
            int instance = meshes.Add(part, dot: 0, farEdge: 0, sample.Bounds);
            if (part.Batch.IsSeeThrough)
            {
                seeThrough.Add(renderer, 0, part.Batch, instance);
            }
        }
    }

    private float DepthOf(Vector3 place) => Vector3.Dot(place - camera.Transform.Position, camera.Transform.Forward);

    /// <summary>None for what paints itself.</summary>
    private DrawnMesh? DrawnFormOf(Renderer renderer)
    {
        if (renderer is MeshRenderer mesh)
        {
            return StiffFormOf(mesh, mesh.mesh);
        }

        if (renderer is SkinnedMeshRenderer skinned)
        {
            if (skinned.Drawn is not DrawnMesh drawn || drawn.Batches != meshes)
            {
                skinned.Drawn = drawn = new DrawnMesh(meshes, new Skin(skinned));
            }

            drawn.Refresh(skinned, skinned.mesh);
            return drawn;
        }

        if ((renderer as ParticleSystem)?.solid is { } grain)
        {
            return StiffFormOf(renderer, grain);
        }

        return renderer is SwarmRenderer swarm ? StiffFormOf(swarm, swarm.mesh) : null;
    }

    private DrawnMesh StiffFormOf(Renderer renderer, Mesh? mesh)
    {
        if (renderer.Drawn is not DrawnMesh drawn || drawn.Batches != meshes)
        {
            renderer.Drawn = drawn = new DrawnMesh(meshes, null);
        }

        drawn.Refresh(renderer, mesh);
        return drawn;
    }

    private void Add(Renderer renderer, DrawnMesh drawn, bool isInView)
    {
        float depth = DepthOf(drawn.Bounds.Center);
        if (renderer is ParticleSystem particles)
        {
            AddParticles(particles, drawn);
        }
        else if (renderer is SwarmRenderer swarm)
        {
            AddSwarm(swarm, drawn, depth);
        }
        else
        {
            AddMesh(renderer, drawn, depth, isInView);
        }
    }

    private void AddMesh(Renderer renderer, DrawnMesh drawn, float depth, bool isInView)
    {
        Bounds box = drawn.Bounds;
        float half = Vector3.Dot(box.Extents, Vector3.Abs(camera.Transform.Forward));
        float dot = dotSize * (camera.orthographic ? 1 : Math.Max(0, depth - half)) / drawn.Stretch;
        foreach (ref readonly DrawnPart part in CollectionsMarshal.AsSpan(drawn.Parts))
        {
            int instance = meshes.Add(part, dot, depth + half, box);
            if (part.Batch.IsSeeThrough)
            {
                seeThrough.Add(renderer, depth, part.Batch, instance);
            }
            else if (isInView)
            {
                solid = solid?.Including(box) ?? box;
                deepest = Math.Max(deepest, depth + box.Extents.Length());
            }
        }
    }

    private void AddParticles(ParticleSystem particles, DrawnMesh drawn)
    {
        if (drawn.Parts.Count == 0)
        {
            return;
        }

        DrawnPart part = drawn.Parts[0];
        Bounds box = particles.Bounds;
        foreach (ref readonly Particle particle in particles.Particles)
        {
            if (SolidParticles.Describe(particles, particle, out Matrix4x4 world, out Color color))
            {
                part.Instance.Place(world);
                part.Instance.Color = PackedColor.Of(color);
                float depth = DepthOf(world.Translation);
                float size = new Vector3(world.M11, world.M12, world.M13).Length();
                meshes.Add(part, dotSize * Math.Max(0, depth) / size, depth, box);
            }
        }
    }

    private void AddSwarm(SwarmRenderer swarm, DrawnMesh drawn, float depth)
    {
        if (drawn.Parts.Count == 0)
        {
            return;
        }

        DrawnPart part = drawn.Parts[0];
        Matrix4x4 toWorld = swarm.Transform.WorldMatrix;
        float dot = dotSize * Math.Max(0, depth);
        foreach (ref readonly SwarmCopy copy in swarm.copies.AsSpan())
        {
            if (copy.Size.X > 0)
            {
                part.Instance.Place(copy.Matrix * toWorld);
                part.Instance.Color = PackedColor.Of(copy.Color);
                meshes.Add(part, dot / copy.Size.X, depth, drawn.Bounds);
            }
        }
    }
}

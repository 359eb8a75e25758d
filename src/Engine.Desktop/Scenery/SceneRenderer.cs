using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws all that a stage's cameras see.</summary>
internal sealed class SceneRenderer
{
    /// <summary>How wide the soft edges of the sun's shadows are, in the world.</summary>
    private const float SunBlur = 0.05f;

    private readonly GL gl;
    private readonly bool drawsInSoftware;
    private readonly GpuStore store;
    private readonly MeshShaders shaders;
    private readonly MeshBatches meshes;
    private readonly PaintingDrawer paintings;
    private readonly SeeThroughList seeThrough;
    private readonly SkyDrawer sky;
    private readonly DepthMap sun;
    private readonly CoverMap cover;
    private readonly ViewBuffer view;
    private readonly Painting overlay = new();
    private PictureSurface? photo;
    private Scene? scene;
    private int sceneQuality;

    /// <summary>At this quality.</summary>
    private int picturesOfScene;

    /// <summary>The lowest thing in the last picture: shadows fall that far.</summary>
    private float lowest;

    public SceneRenderer(GL gl)
    {
        this.gl = gl;
        drawsInSoftware = GraphicsContext.IsSoftware(gl);
        store = new GpuStore(gl);
        shaders = new MeshShaders(gl);
        meshes = new MeshBatches(gl, store, shaders);
        paintings = new PaintingDrawer(gl, store, shaders);
        seeThrough = new SeeThroughList(gl, meshes, paintings);
        sky = new SkyDrawer(gl, shaders);
        sun = new DepthMap(gl, isCompared: true);
        cover = new CoverMap(gl, shaders);
        view = new ViewBuffer(gl);
    }

    /// <summary>Draws every camera in its turn, those with a texture of their own first, and what lies over them.</summary>
    public void Draw(Stage stage, PictureSurface screen, int width, int height)
    {
        store.Clear();
        store.WindowHeight = height;
        shaders.Clear();
        int quality = stage.Get<Quality>().Level;
        screen.Resize(width, height, PictureQuality.Of(quality, drawsInSoftware).Samples);
        IReadOnlyList<Camera> cameras = stage.Get<Visibility>().Cameras;
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].target is { } target)
            {
                Draw(cameras[i], store.GetSurface(target));
                target.MarkDrawn();
            }
        }

        bool isFilled = false;
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].target == null)
            {
                if (!isFilled && cameras[i].clear is not (ClearMode.Sky or ClearMode.Color))
                {
                    Blacken(screen);
                }

                Draw(cameras[i], screen);
                isFilled = true;
            }
        }

        if (!isFilled)
        {
            Blacken(screen);
        }

        if (scene != stage.Scenes.Active || quality != sceneQuality)
        {
            (scene, sceneQuality) = (stage.Scenes.Active, quality);
            picturesOfScene = 0;
        }

        // After the first picture the last scene is over, after the second also what was put up only to be photographed.
        if (++picturesOfScene <= 2)
        {
            meshes.Forget(cameras.Count);
            shaders.ForgetUnused();
        }

        DrawOverlays(stage, screen);
        screen.Finish();
        shaders.MakeNext();
    }

    /// <summary>Draws one camera now and reads the picture, the bottom row first.</summary>
    public byte[] Photograph(Camera camera, int width, int height)
    {
        photo ??= new PictureSurface(gl);
        photo.Resize(width, height, PictureQuality.Of(camera.Stage.Get<Quality>().Level, drawsInSoftware).Samples);
        Blacken(photo);
        camera.PhotoAspect = (float)width / height;
        Draw(camera, photo);
        camera.PhotoAspect = null;
        photo.Finish();
        byte[] pixels = new byte[width * height * 4];
        photo.Read(pixels);
        return pixels;
    }

    private static float DepthOf(in Bounds bounds, Camera camera) =>
        Vector3.Dot(bounds.Center - camera.Transform.Position, camera.Transform.Forward);

    private void Draw(Camera camera, PictureSurface surface)
    {
        int level = camera.Stage.Get<Quality>().Level;
        var quality = PictureQuality.Of(level, drawsInSoftware);
        shaders.Quality = level;
        ViewData data = ViewDescriber.Describe(camera);
        Lighting lighting = camera.Stage.Get<Lighting>();
        Texture? pattern = lighting.Sun?.pattern;
        shaders.Light = LampPicker.TraitsFor(lighting.Lamps) | (pattern != null ? MeshTraits.Pattern : 0);
        store.Bind(TextureSlot.Pattern, pattern);
        Matrix4x4 toClip = data.ToClip;
        var toSun = new Vector3(data.ToSun.X, data.ToSun.Y, data.ToSun.Z);
        Bounds seen = Collect(camera, quality, DotSizeOf(camera, surface.Height), new ShadowReach(-toSun, lowest));
        meshes.Upload(data);
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.DepthFunc(DepthFunction.Lequal);

        // What paints itself takes no shadows.
        if (!meshes.IsEmpty)
        {
            MapShadows(ref data, quality, seen, toSun);
        }

        data.ToClip = toClip;
        view.Set(data);
        surface.Bind();
        Clear(camera);
        meshes.DrawSolid();
        if (camera.clear == ClearMode.Sky)
        {
            sky.Draw(toClip);
        }

        seeThrough.Draw(camera);
    }

    /// <summary>Finds out where the light of the sun and of the sky doesn't get to.</summary>
    private void MapShadows(ref ViewData data, in PictureQuality quality, in Bounds seen, Vector3 toSun)
    {
        lowest = seen.Min.Y;
        sun.Resize(quality.SunMapSize);
        sun.Fit(seen, -toSun);
        Fill(sun, data);
        store.Bind(TextureSlot.Sun, sun.Texture);
        data.ToSunMap = sun.ToMap;
        data.Shadow = new Vector4(data.Shadow.X, Math.Max(SunBlur, sun.DotSize * 1.5f) / sun.Width, sun.DotSize * 1.5f, 0);

        cover.Map.Resize(quality.CoverMapSize);
        cover.Map.Fit(seen, -Vector3.UnitY);
        Fill(cover.Map, data);
        cover.Blur();
        store.Bind(TextureSlot.Cover, cover.Texture);
        data.ToCoverMap = cover.Map.ToMap;
        data.Cover = cover.Look;
    }

    /// <summary>Sorts what the camera has in view into batches and see-through things. Returns the box around what is solid.</summary>
    /// <param name="dotSize">How wide a dot of the picture is, for each unit of distance.</param>
    private Bounds Collect(Camera camera, in PictureQuality quality, float dotSize, ShadowReach shadows)
    {
        float mostError = quality.MostError * dotSize;
        meshes.Clear(quality.MostError);
        seeThrough.Clear();
        var planes = new ViewPlanes(camera);
        Bounds? seen = null;
        float deepest = 0;
        foreach (Renderer renderer in camera.Stage.Get<Visibility>().RendererSpan)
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
                    seeThrough.Add(renderer, DepthOf(bounds, camera));
                }

                continue;
            }

            Bounds box = drawn.Bounds;

            // Who tries out how to dissolve may wait beside the picture.
            bool isInView = planes.Touches(box) || drawn.IsDissolving;
            if (!isInView && !(renderer.castsShadow && planes.Touches(shadows.Of(box))))
            {
                continue;
            }

            float depth = DepthOf(box, camera);
            if (renderer is ParticleSystem particles)
            {
                AddSolid(particles, drawn, camera, mostError);
                continue;
            }

            if (renderer is SwarmRenderer swarm)
            {
                AddSwarm(swarm, drawn, mostError * Math.Max(0, depth), depth);
                continue;
            }

            float half = Vector3.Dot(box.Extents, Vector3.Abs(camera.Transform.Forward));
            float farEdge = depth + half;
            float error = mostError * (camera.orthographic ? 1 : Math.Max(0, depth - half)) / drawn.Stretch;
            foreach (ref readonly DrawnPart part in CollectionsMarshal.AsSpan(drawn.Parts))
            {
                int instance = meshes.Add(part, error, farEdge, box);
                if (part.Batch.IsSeeThrough)
                {
                    seeThrough.Add(renderer, depth, part.Batch, instance);
                }
                else if (isInView)
                {
                    seen = seen?.Including(box) ?? box;
                    deepest = Math.Max(deepest, depth + box.Extents.Length());
                }
            }
        }

        return seen is { } all ? ViewBox.Of(camera, deepest).Overlap(all) : new Bounds(-Vector3.One, Vector3.One);
    }

    private void AddSolid(ParticleSystem particles, DrawnMesh drawn, Camera camera, float mostError)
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
                float depth = Vector3.Dot(world.Translation - camera.Transform.Position, camera.Transform.Forward);
                float size = new Vector3(world.M11, world.M12, world.M13).Length();
                meshes.Add(part, mostError * Math.Max(0, depth) / size, depth, box);
            }
        }
    }

    private void AddSwarm(SwarmRenderer swarm, DrawnMesh drawn, float error, float depth)
    {
        if (drawn.Parts.Count == 0)
        {
            return;
        }

        DrawnPart part = drawn.Parts[0];
        Matrix4x4 toWorld = swarm.Transform.WorldMatrix;
        foreach (ref readonly SwarmCopy copy in swarm.copies.AsSpan())
        {
            if (copy.Size.X > 0)
            {
                part.Instance.Place(copy.Matrix * toWorld);
                part.Instance.Color = PackedColor.Of(copy.Color);
                meshes.Add(part, error / copy.Size.X, depth, drawn.Bounds);
            }
        }
    }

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

        if ((renderer as ParticleSystem)?.solid is { } solid)
        {
            return StiffFormOf(renderer, solid);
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

    private static float DotSizeOf(Camera camera, int height) => camera.orthographic
        ? 2 * camera.orthographicSize / height
        : 2 * MathF.Tan(camera.fieldOfView * MathF.PI / 360) / height;

    private void Fill(DepthMap map, ViewData data)
    {
        data.ToClip = map.ToClip;
        view.Set(data);
        map.Begin();
        meshes.DrawShadows(map.DotSize * 1.5f);
        map.End();
    }

    private void DrawOverlays(Stage stage, PictureSurface screen)
    {
        overlay.Clear();
        IReadOnlyList<IOverlay> overlays = stage.Get<Overlays>().InOrder;
        for (int i = 0; i < overlays.Count; i++)
        {
            try
            {
                overlays[i].Paint(overlay);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, overlays[i]);
            }
        }

        if (overlay.Corners.Length == 0)
        {
            return;
        }

        Vector2 size = stage.Get<Screen>().Size;
        view.Set(new ViewData { ToClip = Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, size.X, 0, size.Y, -1, 1) });
        screen.Bind();
        gl.StencilMask(uint.MaxValue);
        gl.Clear(ClearBufferMask.StencilBufferBit);
        gl.Disable(EnableCap.DepthTest);
        gl.Enable(EnableCap.Blend);
        paintings.Upload(overlay);
        paintings.Draw(overlay, 0, overlay.Stretches.Length, size.Y / screen.Height);
        gl.Disable(EnableCap.Blend);
    }

    private void Blacken(PictureSurface surface)
    {
        surface.Bind();
        Clear(Color.Black);
    }

    private void Clear(Camera camera)
    {
        gl.StencilMask(uint.MaxValue);
        switch (camera.clear)
        {
            case ClearMode.Sky:
            case ClearMode.DepthOnly:
                gl.Clear(ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit);
                break;
            case ClearMode.Color:
                Clear(camera.backgroundColor);
                break;
        }
    }

    private void Clear(Color color)
    {
        gl.StencilMask(uint.MaxValue);
        gl.ClearColor(color.R, color.G, color.B, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit);
    }
}

using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws all that a stage's cameras see.</summary>
internal sealed class SceneRenderer
{
    private readonly GL gl;
    private readonly GpuStore store;
    private readonly MeshBatches meshes;
    private readonly PaintingDrawer paintings;
    private readonly SkyDrawer sky;
    private readonly SunMap sun;
    private readonly ViewBuffer view;
    private readonly Painting painting = new();
    private readonly List<SeeThrough> seeThrough = [];
    private PictureSurface? photo;

    public SceneRenderer(GL gl)
    {
        this.gl = gl;
        store = new GpuStore(gl);
        meshes = new MeshBatches(gl, store);
        paintings = new PaintingDrawer(gl, store);
        sky = new SkyDrawer(gl);
        sun = new SunMap(gl);
        view = new ViewBuffer(gl);
    }

    /// <summary>Draws every camera in its turn, those with a texture of their own first, and what lies over them.</summary>
    public void Draw(Stage stage, PictureSurface screen)
    {
        store.EmptyTrash();
        screen.Bind();
        Clear(Color.Black);
        IReadOnlyList<Camera> cameras = stage.Get<Visibility>().Cameras;
        foreach (Camera camera in cameras)
        {
            if (camera.target != null)
            {
                Draw(camera, store.GetSurface(camera.target));
            }
        }

        foreach (Camera camera in cameras)
        {
            if (camera.target == null)
            {
                Draw(camera, screen);
            }
        }

        DrawOverlays(stage, screen);
        screen.Finish();
    }

    /// <summary>Draws what one camera sees.</summary>
    public void Draw(Camera camera, PictureSurface surface)
    {
        Lighting lighting = camera.Stage.Get<Lighting>();
        Matrix4x4 toClip = camera.ViewMatrix * DepthRange.ToGl(camera.ProjectionMatrix);
        ViewData data = Describe(camera, lighting, toClip);
        Bounds seen = Collect(camera, toClip);
        meshes.Upload();
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.Disable(EnableCap.Blend);

        sun.Resize(2048);
        sun.Fit(seen, -new Vector3(data.ToSun.X, data.ToSun.Y, data.ToSun.Z));
        view.Set(data with { ToClip = sun.ToClip });
        sun.Begin();
        meshes.DrawSunMap();
        sun.End();

        data.ToSunMap = sun.ToMap;
        data.Shadow = new Vector4(sun.TexelShare, data.Shadow.Y, sun.DotSize * 1.5f, 0);
        view.Set(data);
        surface.Bind();
        Clear(camera);
        meshes.DrawSolid();
        if (camera.clear == ClearMode.Sky)
        {
            sky.Draw(toClip);
        }

        DrawSeeThrough(camera);
    }

    /// <summary>Draws one camera now and reads the picture, the bottom row first.</summary>
    public byte[] Photograph(Camera camera, int width, int height)
    {
        photo ??= new PictureSurface(gl);
        photo.Resize(width, height, 4);
        photo.Bind();
        Clear(Color.Black);
        Draw(camera, photo);
        photo.Finish();
        byte[] pixels = new byte[width * height * 4];
        photo.Read(pixels);
        return pixels;
    }

    private static ViewData Describe(Camera camera, Lighting lighting, Matrix4x4 toClip)
    {
        SceneLook look = lighting.Look;
        Light? light = lighting.Sun;
        Vector3 sunWay = light?.Transform.Forward ?? Vector3.Normalize(new Vector3(0.45f, -1, 0.55f));
        Color sunColor = light?.color ?? new Color(1, 0.96f, 0.88f);
        float strength = light?.intensity ?? (lighting.HasLights ? 0 : 1);
        return new ViewData
        {
            ToClip = toClip,
            Eye = new Vector4(camera.Transform.Position, camera.orthographic ? 0 : 1),
            Forward = new Vector4(camera.Transform.Forward, 0),
            ToSun = new Vector4(-sunWay, 0),
            SunColor = ToLight(sunColor) * (strength * 0.8f),
            AmbientTop = ToLight(look.ambientTop) * 0.6f,
            AmbientBottom = ToLight(look.ambientBottom) * 0.6f,
            FogColor = ToLight(look.fogColor),
            FogRange = new Vector4(look.fogRange.X, look.fogRange.Y > look.fogRange.X ? 1 / (look.fogRange.Y - look.fogRange.X) : 0, 0, 0),
            SkyTop = look.skyTop,
            SkyBottom = look.skyBottom,
            Shadow = new Vector4(0, light?.shadowStrength ?? 0.9f, 0, 0),
        };
    }

    private static Vector4 ToLight(Vector4 color) => color * color;

    /// <summary>Sorts what the camera has in view into batches and see-through things. Returns the box around it.</summary>
    private Bounds Collect(Camera camera, Matrix4x4 toClip)
    {
        meshes.Clear();
        seeThrough.Clear();
        var planes = new ViewPlanes(camera);
        Bounds? seen = null;
        foreach (Renderer renderer in camera.Stage.Get<Visibility>().Renderers)
        {
            if (!planes.Draws(renderer.SceneObject.Layer))
            {
                continue;
            }

            if (renderer is not MeshRenderer mesh)
            {
                if (planes.Touches(renderer.Bounds))
                {
                    seeThrough.Add(new SeeThrough(renderer, null, 0, DepthOf(renderer.Bounds, camera), Material.TransparentQueue));
                }

                continue;
            }

            DrawnMesh drawn = mesh.Drawn as DrawnMesh ?? new DrawnMesh();
            mesh.Drawn = drawn;
            drawn.Refresh(mesh, meshes);
            if (!planes.Touches(drawn.Bounds))
            {
                continue;
            }

            seen = seen?.Including(drawn.Bounds) ?? drawn.Bounds;
            foreach (DrawnPart part in drawn.Parts)
            {
                if (part.Batch.Look.Queue >= Material.TransparentQueue)
                {
                    seeThrough.Add(new SeeThrough(renderer, part.Batch, part.Batch.Count, DepthOf(drawn.Bounds, camera), part.Batch.Look.Queue));
                }

                part.Batch.Add(part.Instance);
            }
        }

        return seen ?? new Bounds(-Vector3.One, Vector3.One);
    }

    private static float DepthOf(Bounds bounds, Camera camera) =>
        Vector3.Dot(bounds.Center - camera.Transform.Position, camera.Transform.Forward);

    private void DrawSeeThrough(Camera camera)
    {
        if (seeThrough.Count == 0)
        {
            return;
        }

        seeThrough.Sort();
        painting.Clear();
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        foreach (SeeThrough item in seeThrough)
        {
            if (item.Batch == null)
            {
                item.Renderer.Paint(painting, camera);
            }
        }

        foreach (SeeThrough item in seeThrough)
        {
            if (item.Batch != null)
            {
                meshes.DrawOne(item.Batch, item.Instance);
            }
        }

        paintings.Upload(painting);
        paintings.Draw(painting, 0, painting.Stretches.Length);
        gl.Disable(EnableCap.Blend);
    }

    private void DrawOverlays(Stage stage, PictureSurface screen)
    {
        painting.Clear();
        foreach (IOverlay overlay in stage.Get<Overlays>().InOrder)
        {
            overlay.Paint(painting);
        }

        if (painting.Corners.Length == 0)
        {
            return;
        }

        Vector2 size = stage.Get<Screen>().Size;
        view.Set(new ViewData { ToClip = Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, size.X, 0, size.Y, -1, 1) });
        screen.Bind();
        gl.Disable(EnableCap.DepthTest);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        paintings.Upload(painting);
        paintings.Draw(painting, 0, painting.Stretches.Length);
        gl.Disable(EnableCap.Blend);
    }

    private void Clear(Camera camera)
    {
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
        gl.ClearColor(color.R, color.G, color.B, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit);
    }

    /// <summary>Something that blends over what is behind it and so needs its place in the order.</summary>
    private readonly record struct SeeThrough(Renderer Renderer, MeshBatch? Batch, int Instance, float Depth, int Queue) : IComparable<SeeThrough>
    {
        public int CompareTo(SeeThrough other)
        {
            int order = Renderer.sortingLayer.CompareTo(other.Renderer.sortingLayer);
            order = order != 0 ? order : Renderer.sortingOrder.CompareTo(other.Renderer.sortingOrder);
            order = order != 0 ? order : Queue.CompareTo(other.Queue);
            return order != 0 ? order : other.Depth.CompareTo(Depth);
        }
    }
}

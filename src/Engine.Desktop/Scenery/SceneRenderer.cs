using System.Diagnostics;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws all that a stage's cameras see.</summary>
internal sealed class SceneRenderer
{
    /// <summary>How wide the soft edges of the sun's shadows are, in the world.</summary>
    private const float SunBlur = 0.05f;

    /// <summary>
    /// Nothing so near to a surface shades it. With less, the blur would let surfaces that lean away from the sun shade themselves.
    /// </summary>
    private const float LeastDistance = 0.03f;

    /// <summary>Of a picture, for what the next scene needs.</summary>
    private static readonly TimeSpan ShareOfNextScene = TimeSpan.FromMilliseconds(4);

    /// <summary>The same while nothing moves.</summary>
    private static readonly TimeSpan ShareWhileCovered = TimeSpan.FromMilliseconds(20);

    /// <summary>Brings everything to a place beside the picture.</summary>
    private static readonly Matrix4x4 Aside = default(Matrix4x4) with { M41 = 2, M42 = 2, M43 = 2, M44 = 1 };

    private readonly GL gl;
    private readonly bool drawsInSoftware;
    private readonly GpuStore store;
    private readonly MeshShaders shaders;
    private readonly Backlog backlog;
    private readonly MeshBatches meshes;
    private readonly PaintingDrawer paintings;
    private readonly SeeThroughList seeThrough;
    private readonly ViewContents contents;
    private readonly SkyDrawer sky;
    private readonly DepthMap sun;
    private readonly CoverMap cover;
    private readonly ViewBuffer view;
    private readonly Painting overlay = new();
    private readonly StillOverlay stillOverlay;
    private PictureSurface? photo;
    private ComingScene? coming;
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
        backlog = new Backlog(gl);
        meshes = new MeshBatches(gl, store, shaders, backlog);
        paintings = new PaintingDrawer(gl, store, shaders);
        seeThrough = new SeeThroughList(gl, meshes, paintings);
        contents = new ViewContents(meshes, seeThrough);
        sky = new SkyDrawer(gl, shaders);
        sun = new DepthMap(gl, isCompared: true);
        cover = new CoverMap(gl, shaders);
        view = new ViewBuffer(gl);
        stillOverlay = new StillOverlay(gl, store.MakeSurface());
    }

    /// <summary>Draws every camera in its turn, those with a texture of their own first, and what lies over them.</summary>
    /// <param name="samples">How often the edges of each dot are looked at, whatever the quality says.</param>
    public void Draw(Stage stage, PictureSurface screen, int width, int height, int samples = 0)
    {
        store.Clear();
        store.WindowHeight = height;
        shaders.Clear();
        int quality = stage.Get<Quality>().Level;
        screen.Resize(width, height, Math.Max(samples, PictureQuality.Of(quality, drawsInSoftware).Samples));
        IReadOnlyList<Camera> cameras = stage.Get<Visibility>().Cameras;
        DrawNextScene(stage.Scenes.Coming, screen);
        if (stage.Scenes.IsCovered)
        {
            // Nobody sees what is behind, and the next scene has more time.
            PaintOverlays(stage, screen);
            Blacken(screen);
        }
        else
        {
            DrawIntoTextures(cameras);
            PaintOverlays(stage, screen);
            DrawOntoScreen(cameras, screen);
        }

        ForgetUnused(stage.Scenes, quality, cameras.Count);
        DrawOverlays(stage, screen);
        screen.Finish();
        backlog.EndPart();
        shaders.MakeNext();
    }

    /// <summary>Draws everything and reads it back, with the meshes as they look once all their coarser forms are made.</summary>
    /// <inheritdoc cref="Draw(Stage, PictureSurface, int, int, int)" path="/param"/>
    public Picture TakePicture(Stage stage, PictureSurface screen, int width, int height, int samples = 0)
    {
        int thinned = ThinningLine.WaitForAll();
        Draw(stage, screen, width, height, samples);
        if (ThinningLine.WaitForAll() != thinned)
        {
            Draw(stage, screen, width, height, samples);
        }

        byte[] pixels = new byte[width * height * 4];
        screen.Read(pixels);
        for (int row = 0; row < height / 2; row++)
        {
            Span<byte> upper = pixels.AsSpan(row * width * 4, width * 4);
            Span<byte> lower = pixels.AsSpan((height - 1 - row) * width * 4, width * 4);
            for (int i = 0; i < upper.Length; i++)
            {
                (upper[i], lower[i]) = (lower[i], upper[i]);
            }
        }

        return new Picture(width, height, pixels);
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

    /// <summary>
    /// While the next scene still sleeps, a few of its meshes are drawn in each picture where nobody sees them. So they and their textures lie
    /// on the graphics card, and their shaders are made, when it begins. Of what it shows only later, a sample is drawn for each further shader.
    /// </summary>
    private void DrawNextScene(Scene? next, PictureSurface screen)
    {
        if (next != coming?.Scene)
        {
            coming = next == null ? null : new ComingScene(next);
            if (next != null)
            {
                shaders.ForgetPromises();
            }
        }

        if (coming == null)
        {
            return;
        }

        long start = Stopwatch.GetTimestamp();
        Stage stage = coming.Scene.Stage;
        TimeSpan share = stage.Scenes.IsCovered ? ShareWhileCovered : ShareOfNextScene;
        shaders.Quality = stage.Get<Quality>().Level;
        shaders.Light = coming.Light;
        store.Bind(TextureSlot.Sun, sun.Texture);
        store.Bind(TextureSlot.Cover, cover.Texture);
        HideWhatIsBehind();
        var aside = new ViewData { ToClip = Aside };
        view.Set(aside);
        while (Stopwatch.GetElapsedTime(start) < share && coming.Meshes.TryDequeue(out (Camera Camera, Renderer Mesh) item))
        {
            // Where a processor draws, the driver makes each shader anew for every kind of surface.
            PictureSurface surface = item.Camera.target is { } target ? store.GetSurface(target) : screen;
            surface.Bind();
            contents.Collect(item.Camera, new ReadOnlySpan<Renderer>(in item.Mesh), surface.Height,
                PictureQuality.Of(shaders.Quality, drawsInSoftware), new ShadowReach(-Vector3.UnitY, lowest));
            DrawCollected(item.Camera, aside);
        }

        while (Stopwatch.GetElapsedTime(start) < share && coming.Pictures.TryDequeue(out Texture? picture))
        {
            store.Prefetch(picture, float.MaxValue);
        }

        while (coming.Eye != null && Stopwatch.GetElapsedTime(start) < share && coming.Others.MoveNext())
        {
            if (coming.Others.Current is { } other && shaders.Promise(other))
            {
                screen.Bind();
                contents.CollectSample(other, PictureQuality.Of(shaders.Quality, drawsInSoftware));
                DrawCollected(coming.Eye, aside);
            }
        }
    }

    private void DrawCollected(Camera camera, in ViewData data)
    {
        if (!meshes.IsEmpty)
        {
            meshes.Upload(data);
            meshes.DrawSolid();
            seeThrough.Draw(camera);
            meshes.PromiseShaders();
        }
    }

    private void DrawIntoTextures(IReadOnlyList<Camera> cameras)
    {
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].target is { } target)
            {
                Draw(cameras[i], store.GetSurface(target));
                target.MarkDrawn();
            }
        }
    }

    private void DrawOntoScreen(IReadOnlyList<Camera> cameras, PictureSurface screen)
    {
        bool isFilled = false;
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].target == null)
            {
                if (!isFilled && cameras[i].clear is not (ClearMode.Sky or ClearMode.Color))
                {
                    Blacken(screen);
                }

                Draw(cameras[i], screen, isBehindOverlays: true);
                isFilled = true;
            }
        }

        if (!isFilled)
        {
            Blacken(screen);
        }
    }

    /// <summary>
    /// By the second picture the last scene is over, by the third also what was put up only to be photographed. Nobody should wait for the
    /// first one any longer.
    /// </summary>
    private void ForgetUnused(SceneSet scenes, int quality, int cameraCount)
    {
        if (scene != scenes.Active || sceneQuality != quality)
        {
            (scene, sceneQuality, picturesOfScene) = (scenes.Active, quality, 0);
        }

        // What the next scene needs would go, too.
        if (++picturesOfScene is not (2 or 3) || scenes.Coming != null)
        {
            return;
        }

        meshes.Forget(cameraCount);
        shaders.ForgetUnused();
        if (scenes.IsLeaving)
        {
            // This scene only stands between two others, so nothing has to move on smoothly.
            paintings.Forget();
        }
    }

    private void Draw(Camera camera, PictureSurface surface, bool isBehindOverlays = false)
    {
        int level = camera.Stage.Get<Quality>().Level;
        var quality = PictureQuality.Of(level, drawsInSoftware);
        shaders.Quality = level;
        ViewData data = ViewDescriber.Describe(camera);
        Lighting lighting = camera.Stage.Get<Lighting>();
        Texture? pattern = lighting.Sun?.pattern;
        shaders.Light = LampPicker.TraitsFor(lighting.Lamps) | (pattern != null ? MeshTraits.Pattern : 0);
        store.Bind(TextureSlot.Pattern, pattern);
        var toSun = new Vector3(data.ToSun.X, data.ToSun.Y, data.ToSun.Z);
        Bounds solid = contents.Collect(camera, camera.Stage.Get<Visibility>().RendererSpan, surface.Height, quality,
            new ShadowReach(-toSun, lowest));
        meshes.Upload(data);
        HideWhatIsBehind();

        // What paints itself takes no shadows.
        if (!meshes.IsEmpty)
        {
            MapShadows(ref data, quality, solid, toSun);
        }

        view.Set(data);
        surface.Bind();
        Clear(camera);
        if (isBehindOverlays && stillOverlay.IsKept)
        {
            stillOverlay.HideWhatIsBehind();
            shaders.Forget();
        }

        meshes.DrawSolid();
        if (camera.clear == ClearMode.Sky)
        {
            sky.Draw(data.ToClip);
        }

        seeThrough.Draw(camera);
    }

    private void HideWhatIsBehind()
    {
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.DepthFunc(DepthFunction.Lequal);
    }

    /// <summary>Finds out where the light of the sun and of the sky doesn't get to.</summary>
    private void MapShadows(ref ViewData data, in PictureQuality quality, in Bounds solid, Vector3 toSun)
    {
        lowest = solid.Min.Y;
        Bounds casters = meshes.Casters ?? solid;
        sun.Resize(quality.SunMapSize);
        sun.Fit(solid, casters, SunBlur, -toSun);
        Fill(sun, data);
        store.Bind(TextureSlot.Sun, sun.Texture);
        data.ToSunMap = sun.ToMap;
        data.Shadow = new Vector4(data.Shadow.X, Math.Max(SunBlur, sun.DotSize * 1.5f) / sun.Width, Math.Max(LeastDistance, sun.DotSize * 1.5f), 0);

        cover.Map.Resize(quality.CoverMapSize);
        cover.Map.Fit(solid, casters, CoverMap.Reach, -Vector3.UnitY);
        Fill(cover.Map, data);
        cover.Blur();
        store.Bind(TextureSlot.Cover, cover.Texture);
        data.ToCoverMap = cover.Map.ToMap;
        data.Cover = cover.Look;
    }

    private void Fill(DepthMap map, ViewData data)
    {
        data.ToClip = map.ToClip;
        view.Set(data);
        map.Begin();
        meshes.DrawShadows(map.DotSize * 1.5f);
        map.End();
    }

    private void PaintOverlays(Stage stage, PictureSurface screen)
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

        // A graphics card paints all of it anew in no time, and smooths its edges against what is behind.
        Vector2 size = stage.Get<Screen>().Size;
        if (!drawsInSoftware || screen.HasSamples)
        {
            stillOverlay.Forget();
        }
        else if (stillOverlay.HasComeToRest(overlay, size, screen.Width, screen.Height))
        {
            DrawOverlays(stillOverlay.Begin(), size);
            stillOverlay.Keep();
        }
    }

    private void DrawOverlays(Stage stage, PictureSurface screen)
    {
        Vector2 size = stage.Get<Screen>().Size;
        if (stillOverlay.IsKept)
        {
            paintings.FetchNear(overlay, size, size.Y / screen.Height);
            screen.Bind();
            stillOverlay.Show();
            shaders.Forget();
        }
        else if (overlay.Corners.Length > 0)
        {
            DrawOverlays(screen, size);
        }
    }

    private void DrawOverlays(PictureSurface surface, Vector2 size)
    {
        view.Set(new ViewData { ToClip = Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, size.X, 0, size.Y, -1, 1) });
        surface.Bind();
        gl.StencilMask(uint.MaxValue);
        gl.Clear(ClearBufferMask.StencilBufferBit);
        gl.Disable(EnableCap.DepthTest);
        gl.Enable(EnableCap.Blend);
        paintings.Upload(overlay);
        paintings.DrawFlat(overlay, size, size.Y / surface.Height);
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

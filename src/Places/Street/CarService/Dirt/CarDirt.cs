/*
 * Fits a car's template with its mud and its foam, and makes the meshes and particles that they
 * use. AddTo hangs two surfaces on the body, both scattering specks over the same shell mesh: one
 * for dirt with glitter and flies, one for suds with soap bubbles. AddBrushArea then gives the
 * suds the box, plane and leaning point from which SudsySurface works out where a dragged brush
 * goes. MakeDome shapes both the flat splat and the round puff from rings of corners.
 */
namespace Bravonauts.Places.Street;

/// <summary>What cars are covered with: thick mud with its flies, and fat foam.</summary>
internal static class CarDirt
{
    private const int Lobes = 5;

    /// <summary>
    /// The alphas are no transparency here: DirtSurface draws mud opaque and reads them as
    /// strength. A stray speck of size 0.1 goes 0.7 of the way from the first colour to its random
    /// one.
    /// </summary>
    private static readonly Gradient Mud =
        new((0, Color.FromHex("8E5F38").WithAlpha(0.7f)), (0.5f, Color.FromHex("6E4526")), (1, Color.FromHex("57341D")));
    private static readonly Gradient Foam = new((0, Color.White), (0.6f, Color.FromHex("F2FAFF")), (1, Color.FromHex("DDF0FC")));

    /// <summary>A blot of mud, one unit wide and round at its edge, with its back on the plane that its z axis points away from.</summary>
    private static readonly Mesh Splat =
        MakeDome("Splat", 20, [(0, 0.2f, 0), (0.55f, 0.18f, 0.2f), (0.86f, 0.11f, 0.7f), (1, 0, 1)],
            static angle => 0.42f + 0.04f * MathF.Sin(Lobes * angle) + 0.05f * MathF.Sin(2 * angle + 1) + 0.03f * MathF.Sin(3 * angle));

    /// <summary>A ball without the part that would lie in the car: there are hundreds of them.</summary>
    private static readonly Mesh Puff =
        MakeDome("Puff", 12, [(0, 0.5f, 0), (0.5f, 0.43f, 0.44f), (0.87f, 0.25f, 0.76f), (1, 0, 1.2f), (0.92f, -0.2f, 1.5f)],
            static _ => 0.5f);
    /// <summary>
    /// Body and wings lie side by side in x and y, so the fly is made to be seen along z; MakeFlies
    /// keeps it facing the viewer.
    /// </summary>
    private static readonly Mesh Fly = new MeshBuilder()
        .Add(Shapes.Ball(0.32f, 8), Vector3.Zero, Bright.Ink)
        .Add(Shapes.Ball(0.24f, 8), new Vector3(-0.26f, 0.28f, 0))
        .Add(Shapes.Ball(0.24f, 8), new Vector3(0.26f, 0.28f, 0))
        .Build("Fly");

    /// <summary>For a car's template: dirt and suds that lie on its shell.</summary>
    /// <param name="body">The part that the shell belongs to.</param>
    public static void AddTo(Car car, SceneObject body, Mesh shell)
    {
        // It has no offset from the body, so points found on the shell serve directly as places
        // for its specks.
        car.dirtSurface = new SceneObject("Dirt", body.Transform).Add<DirtSurface>(it =>
        {
            (it.mesh, it.colorGradient) = (shell, Mud);
            it.specks = it.SceneObject.Add<Specks>(specks => specks.form = Splat);
            (it.scaleRange, it.altSpriteScaleRange) = (new Vector2(0.1f, 0.23f), new Vector2(0.05f, 0.13f));
            (it.dirtAreaRadiusRange, it.minDirtAreasSpacing) = (new Vector2(0.52f, 0.3f), 0.6f);
            it.glitter = body.AddParticles("Glitter", default, MakeGlitter);
            it.fliesParticles = body.AddParticles("Flies", new Vector3(0, 0.7f, 0), MakeFlies);
            // Playing alone brings no flies: DirtSurface sets their rate to the dirt level times
            // the maximum of 8, so a half dirty car gets 4 a second and a clean one none.
            it.fliesParticles.playsOnEnable = true;
        });
        car.sudsySurface = new SceneObject("Suds", body.Transform).Add<SudsySurface>(it =>
        {
            (it.mesh, it.car, it.colorGradient) = (shell, car, Foam);
            it.specks = it.SceneObject.Add<Specks>(specks => specks.form = Puff);
            (it.scaleRange, it.normalOffset) = (new Vector2(0.14f, 0.34f), 0.03f);
            it.bubbles = body.AddParticles("Soap bubbles", default, MakeBubbles);
            AddBrushArea(it, body, shell);
        });
    }

    /// <summary>The brush glides over the side that the child sees.</summary>
    private static void AddBrushArea(SudsySurface suds, SceneObject body, Mesh mesh)
    {
        Bounds shell = mesh.Bounds;
        // The side is read from the normals: if those at the triangles' corners point mostly
        // towards +x, this is (1, 0, 0). The shell has to face one side more than the other, as a
        // sum of 0 gives no direction.
        var side = new Vector3(MathF.Sign(mesh.Triangles.Sum(corner => ((Vector3)mesh.Normals[corner]).X)), 0, 0);
        var area = new SceneObject("Brush area", body.Transform, shell.Center) { Layer = Layers.IgnoreRays };
        // The box is 0.15 larger than the shell on every side, so a finger just beside the car
        // still moves the brush.
        BoxCollider box = area.Add<BoxCollider>(it => (it.Size, it.IsTrigger) = (shell.Size + new Vector3(0.3f), true));
        suds.brushDragAreaColliders = [box];
        // The plane lies 0.12 outside the shell's outermost point, which keeps the brush off the
        // body.
        suds.brushDragPlaneRef = new SceneObject("Brush plane", body.Transform, shell.Center + side * (shell.Extents.X + 0.12f)).Transform;
        // SudsySurface takes this forward axis as the plane's normal.
        suds.brushDragPlaneRef.LocalRotation = Rotations.Look(side);
        // The point is beyond the car's middle, seen from the brush, so the brush points into the
        // car wherever it glides.
        suds.brushOrientationRef = new SceneObject("Brush leans here", body.Transform, shell.Center - side * 1.5f).Transform;
    }

    private static void MakeGlitter(ParticleSystem glitter)
    {
        glitter.SharedMaterial = EffectPictures.Twinkle;
        glitter.loops = false;
        // Twinkles stay where they appear; DirtSurface moves the whole system before it emits each
        // one.
        glitter.speed = 0;
        glitter.lifetime = 1;
        glitter.size = (0.3f, 0.62f);
        glitter.spin = -60;
        glitter.startColors = new Gradient(Color.White, Color.FromHex("FFF3B8"));
        glitter.sizeOverLife = Curve.Through((0, 0), (0.33f, 1), (0.66f, 0.5f), (1, 0));
        glitter.sortingOrder = 1;
    }

    private static void MakeBubbles(ParticleSystem bubbles)
    {
        (bubbles.SharedMaterial, bubbles.loops, bubbles.sortingOrder) = (EffectPictures.Bubble, false, 1);
        bubbles.towards = Vector3.UnitY;
        bubbles.spread = (0, 70);
        bubbles.speed = (0.5f, 1.3f);
        bubbles.drag = 0.6f;
        bubbles.gravity = -0.03f;
        (bubbles.lifetime, bubbles.size) = ((1.4f, 2.6f), (0.12f, 0.36f));
        // The end is the pop: a bubble that lives 2 seconds swells suddenly and is gone within its
        // last 0.12 seconds.
        bubbles.sizeOverLife = Curve.Through((0, 0.3f), (0.12f, 1), (0.94f, 1.05f), (0.97f, 1.3f), (1, 0));
    }

    private static void MakeFlies(ParticleSystem flies)
    {
        (flies.solid, flies.SharedMaterial, flies.facesViewer) = (Fly, Finishes.Of(Finish.Dull), true);
        (flies.maximum, flies.area, flies.isLocal) = (8, new Vector3(1.4f, 0.7f, 2.4f), true);
        flies.spread = (0, 180);
        flies.speed = (0.4f, 0.9f);
        flies.lifetime = (0.9f, 1.5f);
        flies.size = (0.08f, 0.11f);
        (flies.spin, flies.rotation) = ((-200, 200), (-40, 40));
        flies.sizeOverLife = Curve.Through((0, 0), (0.1f, 1), (0.9f, 1), (1, 0));
    }

    /// <param name="rings">From its top down to its edge: how far out, how high, and how much it leans outwards there.</param>
    private static Mesh MakeDome(string name, int sides, (float Out, float Up, float Lean)[] rings, Func<float, float> radiusAt)
    {
        var made = new MeshBuilder();
        foreach ((float reach, float up, float lean) in rings)
        {
            // Each ring has one corner more than it has sides, the last on top of the first, so
            // radiusAt must give the same value after a full turn.
            for (int i = 0; i <= sides; i++)
            {
                float angle = 2 * MathF.PI * i / sides;
                (float sine, float cosine) = MathF.SinCos(angle);
                float radius = radiusAt(angle) * reach;
                // A lean of 0 points straight up the z axis and 1.2 straight outwards; the puff's
                // last ring, with 1.5, points slightly back towards the car.
                made.AddCorner(new Vector3(cosine * radius, sine * radius, up), new Vector3(cosine * lean, sine * lean, 1.2f - lean));
            }
        }

        for (int i = 0; i < (rings.Length - 1) * (sides + 1) - 1; i++)
        {
            // A ring's last corner starts no quad, as that would join the ring's end to the start
            // of the next. With 20 sides, 20 and 41 are skipped.
            if (i % (sides + 1) < sides)
            {
                // The corner below i is sides + 1 further on: with 20 sides the first quad is 0,
                // 1, 22, 21. The top ring has no width, so its quads close to triangles.
                made.AddQuad(i, i + 1, i + sides + 2, i + sides + 1);
            }
        }

        return made.Build(name);
    }
}

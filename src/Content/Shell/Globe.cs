/*
 * Builds a cartoon planet from generated meshes and one looping clip. Surface, plane, cloud, clip
 * and controller are made once and shared by all globes, and Build puts the scene objects
 * together. The clip moves objects by name, so Planet, Eyes, Pupils, Orbit, Clouds and Plane must
 * be called the same there and in Life. Places on the planet are given in degrees to the right and
 * up, which Way turns into directions; the face looks towards negative Z. Height tells how far the
 * land rises in a direction, and BuildSurface takes shape, colour and light from it.
 */
using System.Numerics;

namespace Bravonauts.Content.Shell;

/// <summary>A friendly little planet that sways and blinks while an aeroplane flies around it.</summary>
public static class Globe
{
    public const float Radius = 1.3f;

    private static readonly Color Sand = Color.FromHex("FFE2A0");
    private static readonly Color Grass = Color.FromHex("5CC94B");
    private static readonly Color Snow = Color.FromHex("FFFFFF");

    /// <summary>Round patches of land: where they lie, in degrees to the right and up from the middle of the face, and how wide they are.</summary>
    private static readonly (float Right, float Up, float Width)[] Patches =
    [
        (-66, 34, 15), (-52, 46, 13), (-84, 20, 13), (-74, 44, 12), (56, 50, 13), (72, 38, 13), (82, 20, 12),
        (66, -22, 11), (58, -38, 13), (44, -50, 10),
        (-60, -30, 11), (-50, -44, 10), (-78, -24, 9), (4, 62, 8), (0, 90, 17),
        (140, 30, 22), (165, 10, 20), (-170, 40, 20), (-140, -30, 22), (-120, -10, 14), (115, -35, 18), (-125, 42, 16), (180, -40, 14),
    ];

    /// <summary>
    /// With this sharpness a hill has fallen to 1/e, about 0.37, at its width. For 15 degrees that
    /// is 1 / (1 − 0.966), about 29. Height puts the coast near there, so the width is roughly the
    /// radius of the patch.
    /// </summary>
    private static readonly (Vector3 Middle, float Sharpness)[] Hills =
        Array.ConvertAll(Patches, static patch => (Way(patch.Right, patch.Up), 1 / (1 - MathF.Cos(patch.Width * MathF.PI / 180))));

    /// <summary>
    /// Each stands on one of the patches. BuildSurface doesn't look for land under them, so a patch
    /// that moves has to take its trees along.
    /// </summary>
    private static readonly (float Right, float Up)[] Trees =
        [(-62, 44), (-73, 35), (-54, 38), (58, 52), (68, 44), (78, 26), (62, -31), (52, -44), (-58, -34), (142, 34), (160, 14),
            (-172, 40), (-140, -30), (-125, 42)];

    /// <summary>
    /// Static fields are set in the order in which they are written. BuildSurface reads the
    /// colours, Hills and Trees, so it has to stay below them, or it would find the two arrays
    /// null.
    /// </summary>
    private static readonly Mesh Surface = BuildSurface();
    private static readonly Mesh Plane = BuildPlane();

    private static readonly Mesh Cloud = new MeshBuilder()
        .Add(Shapes.Ball(0.13f, 20), Vector3.Zero)
        .Add(Shapes.Ball(0.1f, 18), new Vector3(0.14f, -0.03f, 0))
        .Add(Shapes.Ball(0.09f, 18), new Vector3(-0.14f, -0.035f, 0))
        .Build("Cloud");

    /// <summary>
    /// Times are shares of 6 seconds. A blink presses the eyes to 0.08 of their height, once at 0.3
    /// and twice from 0.7 on. The turns are linear, so that they don't slow down at each step or
    /// where the clip starts again.
    /// </summary>
    private static readonly Clip Life = Clip.Named("Life", 6).Looping()
        .Bone("Planet").Swing(y: 16).Swing(z: 4, phase: 0.2f).Bob(y: 0.05f, cycles: 2)
        .Bone("Eyes").Scale(0).Scale(0.3f).Scale(0.312f, y: 0.08f).Scale(0.33f).Scale(0.7f).Scale(0.712f, y: 0.08f).Scale(0.73f)
        .Scale(0.75f).Scale(0.762f, y: 0.08f).Scale(0.78f).Scale(1)
        .Bone("Pupils").Bob(x: 0.05f).Bob(y: 0.02f, phase: 0.25f)
        .Bone("Orbit").Turn(0, y: 0, ease: Ease.Linear).Turn(0.5f, y: 180, ease: Ease.Linear).Turn(1, y: 360, ease: Ease.Linear)
        .Bone("Clouds").Turn(0, y: 0, ease: Ease.Linear).Turn(0.5f, y: 60, ease: Ease.Linear).Turn(1, y: 120, ease: Ease.Linear)
        .Bone("Plane").Bob(y: 0.08f, cycles: 3).Swing(z: 6, cycles: 3, phase: 0.1f);

    private static readonly AnimatorController Controller = new() { Name = "Globe" };

    /// <summary>
    /// AddState returns the state and not the controller, so this can't be part of the initialiser.
    /// Static constructors run after the field initialisers, so Life is ready.
    /// </summary>
    static Globe() => Controller.AddLayer("Base").AddState("Life", Life);

    public static SceneObject Build(Transform parent, Vector3 at)
    {
        var globe = new SceneObject("Globe", parent, at);
        globe.Transform.LocalScale = new Vector3(1.15f);
        globe.Add<Animator>(animator => animator.controller = Controller);
        SceneObject planet = Part("Planet", globe, Surface, Color.White);
        AddFace(planet);

        // The tilt has an object of its own, because the clip sets the rotation of Orbit.
        var tilt = new SceneObject("Tilt", globe.Transform);
        tilt.Transform.LocalEulerAngles = new Vector3(-14, 0, 12);
        var orbit = new SceneObject("Orbit", tilt.Transform);
        SceneObject plane = Part("Plane", orbit, Plane, Color.White);
        // Turning Orbit carries the plane round at this distance of 1.95, well outside the clouds
        // at about 1.59.
        plane.Transform.LocalPosition = new Vector3(0, 0, -Radius * 1.5f);
        AddClouds(globe);
        var tail = new SceneObject("Tail", plane.Transform, new Vector3(0.3f, 0, 0));
        tail.Add<TrailRenderer>(trail =>
        {
            trail.lifetime = 0.9f;
            trail.startWidth = 0.07f;
            trail.endWidth = 0.02f;
            trail.startColor = new Color(1, 1, 1, 0.75f);
        });
        return globe;
    }

    /// <summary>Three by three alike, so that a third of a turn brings them back.</summary>
    private static void AddClouds(SceneObject globe)
    {
        var ring = new SceneObject("Clouds", globe.Transform);
        for (int i = 0; i < 3; i++)
        {
            foreach ((float right, float up, float size) in (ReadOnlySpan<(float, float, float)>)[(i * 120, 47, 1), (i * 120 + 55, -46, 0.8f)])
            {
                SceneObject cloud = Part("Cloud", ring, Cloud, Color.White);
                cloud.Transform.LocalPosition = Way(right, up) * Radius * 1.22f;
                // Turned along with its place, so that the row of balls lies along the surface and
                // doesn't point into it.
                cloud.Transform.LocalEulerAngles = new Vector3(0, -right, 0);
                cloud.Transform.LocalScale = new Vector3(size);
            }
        }
    }

    private static void AddFace(SceneObject planet)
    {
        Color dark = Color.FromHex("24304A");
        // Placed at the height of the eyes, so that a blink shrinks them towards their own middle
        // and not the planet's.
        var eyes = new SceneObject("Eyes", planet.Transform, new Vector3(0, 0.16f, 0));
        var pupils = new SceneObject("Pupils", eyes.Transform);
        foreach (int side in (int[])[-1, 1])
        {
            SceneObject white = Part("White", eyes, Shapes.Ball(1, 24), Color.White);
            white.Transform.LocalPosition = new Vector3(side * 0.3f, 0, -1.19f);
            white.Transform.LocalScale = new Vector3(0.2f, 0.26f, 0.1f);
            SceneObject pupil = Part("Pupil", pupils, Shapes.Ball(1, 20), dark);
            // Each layer has to stand out further than the one below it, or it would be hidden:
            // the white reaches Z −1.29, the pupil −1.315 and the glint −1.325.
            pupil.Transform.LocalPosition = new Vector3(side * 0.27f, 0, -1.265f);
            pupil.Transform.LocalScale = new Vector3(0.1f, 0.14f, 0.05f);
            SceneObject glint = Part("Glint", pupils, Shapes.Ball(1, 12), Color.White);
            glint.Transform.LocalPosition = new Vector3(side * 0.27f - 0.03f, 0.05f, -1.31f);
            glint.Transform.LocalScale = new Vector3(0.03f, 0.035f, 0.015f);
            SceneObject cheek = Part("Cheek", planet, Shapes.Ball(1, 20), Color.FromHex("FF8FA8"));
            cheek.Transform.LocalPosition = new Vector3(side * 0.56f, -0.14f, -1.16f);
            cheek.Transform.LocalEulerAngles = new Vector3(0, side * -28, 0);
            cheek.Transform.LocalScale = new Vector3(0.13f, 0.09f, 0.05f);
        }

        Part("Mouth", planet, BuildSmile(), dark);
    }

    private static SceneObject Part(string name, SceneObject parent, Mesh mesh, Color color)
    {
        var part = new SceneObject(name, parent.Transform);
        part.Add<MeshRenderer>(renderer => (renderer.mesh, renderer.SharedMaterial) = (mesh, new Material(name, Shaders.Plastic) { Color = color }));
        return part;
    }

    /// <summary>The sea is a smooth ball. The land is a second one that rises out of it, so its coast is sharp.</summary>
    private static Mesh BuildSurface()
    {
        const int columns = 160;
        const int rows = 80;
        var builder = new MeshBuilder();
        builder.Add(Shapes.Ball(Radius, 64), Vector3.Zero, Color.FromHex("2F8CF0"));
        // The corners of the sea come first, so those of the land are counted from here.
        int first = builder.CornerCount;
        for (int row = 0; row <= rows; row++)
        {
            // The last column lies on the first and closes the ball, so a row has 161 corners, and
            // the corner above is 161 further on.
            for (int column = 0; column <= columns; column++)
            {
                Vector3 way = Way(360f * column / columns, 180f * row / rows - 90);
                const float step = 0.02f;
                Vector3 right = Vector3.Cross(Vector3.UnitY, way).Normalized();
                Vector3 up = Vector3.Cross(way, right);
                float height = Height(way);
                // Height is taken a small step to the right and a small step up to find how
                // steeply the land rises. The normal leans against that slope; without it, the
                // hills would be lit like a smooth ball.
                Vector3 slope = right * (Height((way + right * step).Normalized()) - height) + up * (Height((way + up * step).Normalized()) - height);
                // Sand up to a height of 0.02, then more and more of the other colour, which is
                // reached at about 0.053. Beyond 68 degrees north or south that is snow.
                Color color = Color.Lerp(Sand, MathF.Abs(way.Y) > 0.93f ? Snow : Grass, (height - 0.02f) * 30);
                builder.AddCorner(way * (Radius + height), way - slope / step, default, color);
            }
        }

        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                int corner = first + row * (columns + 1) + column;
                builder.AddQuad(corner, corner + columns + 1, corner + columns + 2, corner + 1);
            }
        }

        foreach ((float right, float up) in Trees)
        {
            Vector3 way = Way(right, up);
            Matrix4x4 place = Matrix4x4.CreateFromQuaternion(Rotations.FromTo(Vector3.UnitY, way))
                * Matrix4x4.CreateTranslation(way * (Radius + 0.06f));
            // The matrices apply from left to right: a part is lifted along Y, then turned so that
            // Y points away from the planet, then moved to the ground.
            builder.Add(Shapes.Cylinder(0.025f, 0.12f, 0.01f, 10), Matrix4x4.CreateTranslation(0, 0.05f, 0) * place, Color.FromHex("9A6234"));
            builder.Add(Shapes.Ball(0.095f, 16), Matrix4x4.CreateTranslation(0, 0.17f, 0) * place, Color.FromHex("2F9E44"));
        }

        return builder.Build("Planet");
    }

    /// <summary>How far the land stands out of the sea; below 0 it lies under it.</summary>
    private static float Height(Vector3 way)
    {
        // A little unevenness makes bays and headlands.
        float land = 0.5f * (Scalars.Noise(way.X * 2.6f + 7.3f, way.Y * 2.6f + way.Z + 3.1f) - 0.5f);
        foreach ((Vector3 middle, float sharpness) in Hills)
        {
            // 1 in the middle of a hill and less further off. Hills add up, so neighbouring
            // patches grow together.
            land += MathF.Exp((Vector3.Dot(way, middle) - 1) * sharpness);
        }

        float share = Scalars.InverseLerp(0.3f, 0.55f, land);
        // A smooth step from sea bed to plateau. Land of 0.425, for example, gives a share of 0.5
        // and a height of 0.01, just above the water.
        return Scalars.Lerp(-0.05f, 0.07f, share * share * (3 - 2 * share));
    }

    private static Vector3 Way(float right, float up)
    {
        (float sine, float cosine) = MathF.SinCos(right * MathF.PI / 180);
        (float height, float around) = MathF.SinCos(up * MathF.PI / 180);
        // A vector of length 1. (0, 0) gives (0, 0, −1), the middle of the face; 90 to the right
        // gives (1, 0, 0), and 90 up gives (0, 1, 0).
        return new Vector3(sine * around, height, -cosine * around);
    }

    private static Mesh BuildSmile()
    {
        const int pieces = 14;
        var builder = new MeshBuilder();
        for (int i = 0; i < pieces; i++)
        {
            Vector3 from = On(i);
            Vector3 to = On(i + 1);
            Matrix4x4 along = Matrix4x4.CreateFromQuaternion(Rotations.FromTo(Vector3.UnitY, to - from))
                * Matrix4x4.CreateTranslation((from + to) / 2);
            // Longer than its piece by twice the radius, so that the round ends of neighbours meet
            // around their shared point.
            builder.Add(Shapes.Capsule(0.036f, Vector3.Distance(from, to) + 0.072f, 12), along);
        }

        return builder.Build("Smile");

        static Vector3 On(int point)
        {
            float across = (2f * point / pieces - 1) * 0.25f;
            // 0.3 in the middle and 0.125 at the ends, so the corners of the mouth turn up. Z then
            // follows from the radius, which keeps the mouth on the surface.
            float down = 0.3f - across * across * 2.8f;
            return new Vector3(across, -down, -MathF.Sqrt(Radius * Radius - across * across - down * down));
        }
    }

    /// <summary>Flies to the left.</summary>
    private static Mesh BuildPlane()
    {
        Color red = Color.FromHex("E8352E");
        Color yellow = Color.FromHex("FFC61A");
        // Lays the fuselage along X by a quarter turn. The nose is at negative X and the tail fins
        // are at positive X.
        Matrix4x4 lying = Matrix4x4.CreateRotationZ(MathF.PI / 2);
        return new MeshBuilder()
            .Add(Shapes.Capsule(0.11f, 0.5f, 20), lying, red)
            .Add(Shapes.Box(new Vector3(0.16f, 0.035f, 0.62f), 0.017f), new Vector3(-0.04f, 0.02f, 0), yellow)
            .Add(Shapes.Box(new Vector3(0.1f, 0.03f, 0.28f), 0.015f), new Vector3(0.2f, 0.03f, 0), yellow)
            .Add(Shapes.Box(new Vector3(0.1f, 0.17f, 0.03f), 0.015f), new Vector3(0.21f, 0.11f, 0), yellow)
            .Add(Shapes.Ball(0.07f, 14), new Vector3(-0.06f, 0.09f, 0), Color.FromHex("BFE6FF"))
            .Add(Shapes.Ball(0.04f, 12), new Vector3(-0.27f, 0, 0), Color.White)
            .Build("Plane");
    }
}

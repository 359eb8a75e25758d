/*
 * Draws the wall of BrickWall with Raylib, as a yardstick for the engine's own renderer. Load
 * opens a hidden window, compiles the shader and prepares one Batch for each kind of brick: a
 * mesh, a material and the places of all its bricks. Draw then needs just one instanced call per
 * batch. Everything that touches Raylib runs on the one DrawingThread, since the window's graphics
 * context belongs to it.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bench;

/// <summary>The same bricks with Raylib's instanced drawing under one plain light, without shadows.</summary>
internal sealed unsafe class RaylibBricks(bool isWhole) : Benchmark
{
    /// <summary>
    /// The matrix comes with each instance, so mvp holds only view and projection. Turning normals
    /// with the same matrix is right as long as the places have no uneven scale.
    /// </summary>
    private const string Vertex = """
        #version 330
        in vec3 vertexPosition;
        in vec2 vertexTexCoord;
        in vec3 vertexNormal;
        in mat4 instanceTransform;
        uniform mat4 mvp;
        out vec3 fragPosition;
        out vec3 fragNormal;
        void main() {
            fragPosition = vec3(instanceTransform * vec4(vertexPosition, 1.0));
            fragNormal = normalize(mat3(instanceTransform) * vertexNormal);
            gl_Position = mvp * instanceTransform * vec4(vertexPosition, 1.0);
        }
        """;

    /// <summary>
    /// A side turned away from the light keeps 0.3 of its colour, one that faces it gets 1.3, and a
    /// highlight is added. The power of 1 / 2.2 brightens the result for the screen: a channel of
    /// 0.5 ends at about 0.42 in shade and 0.82 in full light, without the highlight.
    /// </summary>
    private const string Fragment = """
        #version 330
        in vec3 fragPosition;
        in vec3 fragNormal;
        uniform vec4 colDiffuse;
        uniform vec3 viewPos;
        out vec4 finalColor;
        void main() {
            vec3 light = normalize(vec3(-0.45, 1.0, 0.55));
            vec3 normal = normalize(fragNormal);
            float diffuse = max(dot(normal, light), 0.0);
            vec3 toEye = normalize(viewPos - fragPosition);
            float shine = pow(max(dot(toEye, reflect(-light, normal)), 0.0), 16.0);
            finalColor = pow(colDiffuse * vec4(vec3(diffuse + 0.3), 1.0) + vec4(vec3(shine * 0.5), 0.0), vec4(1.0 / 2.2));
        }
        """;

    private readonly DrawingThread thread = new();
    private readonly Batch[] batches = new Batch[BrickWall.Kinds];
    private Camera3D camera;
    /// <summary>
    /// Raylib offers no call for glFinish, so Load fetches it from the system's OpenGL library. It
    /// acts on the calling thread's context and must therefore run on the drawing thread, after
    /// Load.
    /// </summary>
    private delegate* unmanaged<void> finish;

    public override string Name => "Raylib";

    public override void Open() => thread.Do(Load);

    public override void Run() => thread.Do(Draw);

    public override void Rest() => thread.Do(() => finish());

    public override void Close()
    {
        thread.Do(Raylib.CloseWindow);
        thread.Dispose();
    }

    private void Load()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        // Raylib reads these flags when it creates the window, so they must be set before
        // InitWindow.
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow | ConfigFlags.Msaa4xHint);
        Raylib.InitWindow(BrickWall.Width, BrickWall.Height, "Raylib");
        Shader shader = Raylib.LoadShaderFromMemory(Vertex, Fragment);
        shader.Locs[(int)ShaderLocationIndex.MatrixMvp] = Raylib.GetShaderLocation(shader, "mvp");
        shader.Locs[(int)ShaderLocationIndex.VectorView] = Raylib.GetShaderLocation(shader, "viewPos");
        // DrawMeshInstanced feeds its matrices to the attribute stored in this slot. That is why
        // an attribute's location goes here, not a uniform's.
        shader.Locs[(int)ShaderLocationIndex.MatrixModel] = Raylib.GetShaderLocationAttrib(shader, "instanceTransform");

        // Raylib looks at the same wall from its own side: it is right-handed, so z is turned.
        var turn = Matrix4x4.CreateScale(1, 1, -1);
        for (int kind = 0; kind < batches.Length; kind++)
        {
            Raylib_cs.Material material = Raylib.LoadMaterialDefault();
            material.Shader = shader;
            Engine.Color color = BrickWall.ColorOf(kind);
            material.Maps[(int)MaterialMapIndex.Albedo].Color =
                new Raylib_cs.Color((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), (byte)255);
            // Turning before and after keeps each place a proper rotation while its position is
            // mirrored: (1, 2, 3) becomes (1, 2, -3). The transpose is needed because
            // System.Numerics keeps the translation in the last row, Raylib in the last column.
            Matrix4x4[] places = Enumerable.Range(0, BrickWall.Count).Where(brick => brick % BrickWall.Kinds == kind)
                .Select(brick => Matrix4x4.Transpose(turn * BrickWall.PlaceOf(brick) * turn)).ToArray();
            batches[kind] = new Batch(Load(BrickWall.MakeKind(kind)), material, places);
        }

        Vector3 eye = Vector3.Transform(BrickWall.Eye, turn);
        camera = new Camera3D(eye, Vector3.Transform(BrickWall.Target, turn), Vector3.UnitY, BrickWall.FieldOfView, CameraProjection.Perspective);
        // Set only once, as the camera does not move between runs.
        Raylib.SetShaderValue(shader, shader.Locs[(int)ShaderLocationIndex.VectorView], eye, ShaderUniformDataType.Vec3);
        finish = (delegate* unmanaged<void>)NativeLibrary.GetExport(NativeLibrary.Load("libGL.so.1"), "glFinish");
    }

    /// <summary>
    /// Without BeginDrawing and EndDrawing no buffers are swapped, so no waiting for a screen gets
    /// into the measured time.
    /// </summary>
    private void Draw()
    {
        Raylib.ClearBackground(Raylib_cs.Color.SkyBlue);
        Raylib.BeginMode3D(camera);
        foreach (Batch batch in batches)
        {
            Raylib.DrawMeshInstanced(batch.Mesh, batch.Material, batch.Places, batch.Places.Length);
        }

        Raylib.EndMode3D();
        if (isWhole)
        {
            finish();
        }
    }

    private static Raylib_cs.Mesh Load(Engine.Mesh mesh)
    {
        var made = new Raylib_cs.Mesh(mesh.Positions.Length, mesh.Triangles.Length / 3);
        made.AllocVertices();
        made.AllocNormals();
        made.AllocTexCoords();
        made.AllocIndices();
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            made.VerticesAs<Vector3>()[i] = mesh.Positions[i] * new Vector3(1, 1, -1);
            made.NormalsAs<Vector3>()[i] = mesh.Normals[i] * new Vector3(1, 1, -1);
        }

        for (int i = 0; i < mesh.Triangles.Length; i++)
        {
            // Raylib's indices have 16 bits, so a mesh may have at most 65,536 vertices; a higher
            // index would wrap round.
            made.IndicesAs<ushort>()[i] = (ushort)mesh.Triangles[i];
        }

        // Copies the arrays to the graphics card, so they must be filled before this.
        Raylib.UploadMesh(ref made, false);
        return made;
    }

    private sealed record Batch(Raylib_cs.Mesh Mesh, Raylib_cs.Material Material, Matrix4x4[] Places);
}

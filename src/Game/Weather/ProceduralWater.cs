/*
 * Simulates and draws a strip of water. OnStart builds the mesh and the arrays, which hold one
 * entry per column, so it has to run before heights are asked for or splashes made. Each physics
 * step moves the slow wave on and changes only velocities; each frame then turns velocities into
 * heights and writes them to the mesh. Splash sets the velocity of two columns and starts a
 * routine that lets the columns push their neighbours for a while. HeightAt reads the surface back
 * from the mesh.
 */
using System.Collections;
using System.Numerics;
using R3;

namespace Bravonauts.Weather;

/// <summary>
/// Water seen from the side. Its surface is a row of columns on springs: each follows a slow wave, and a splash runs from one to the next.
/// It rests while nobody sees it.
/// </summary>
public sealed class ProceduralWater : Component
{
    private const float LongestStep = 0.0167f;
    private const float SpeedOfSmallestAnimation = 5;
    private const float SpeedOfBiggestAnimation = 40;
    private const float SecondsForEachFluidity = 0.5f;

    /// <summary>Width and depth.</summary>
    public Vector2 waterSize = new(100, 10);

    /// <summary>How far the ends are drawn out beyond the width.</summary>
    public float extraEdge = 25;
    public float widthSegSpacing = 1;

    /// <summary>The outermost columns go along with their neighbours, for water whose ends are seen. Otherwise they stand still.</summary>
    public bool endsRiseToo;

    /// <summary>How thick the band is that lies on top.</summary>
    public float waterEdgeHeight = 1;

    /// <summary>How strongly each column is drawn back to the slow wave.</summary>
    public float waterStiffness = 1;
    /// <summary>
    /// Share of its velocity that a column loses in each physics step.
    /// </summary>
    public float damping = 0.025f;
    public float splashMultiplier = 0.5f;

    /// <summary>How much each column moves its neighbours.</summary>
    public float spread = 0.5f;

    /// <summary>How far a splash runs at first.</summary>
    public int fluidityIterations = 4;
    public float idleWaveHeight = 0.5f;

    /// <summary>Half of the slow wave.</summary>
    public float idleWaveLength = 10;

    /// <summary>Units per second.</summary>
    public float waveSpeed = 1;
    public Material? waterEdgeMaterial;
    public Material? stencilMaskMaterial;

    /// <summary>A template whose animator has a trigger "Splash".</summary>
    public SceneObject? splashPrefab;
    public int splashPoolSize;
    public bool isVisible;

    private readonly Mesh waterMesh = new("Water") { IsDynamic = true };
    private readonly List<Animator> splashAnimators = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private bool waterInited;
    private int widthSegments;
    private int waveSegments;
    private float[] velocities = [];
    /// <summary>
    /// Heights without the common rise and fall, which OnUpdate adds only to the mesh.
    /// </summary>
    private float[] ypositions = [];
    /// <summary>
    /// What column i last passed to its left neighbour; rightDeltas holds the same for the right.
    /// Both keep old values once no passes run.
    /// </summary>
    private float[] leftDeltas = [];
    private float[] rightDeltas = [];
    private float[] waveHeights = [];
    private float wavePos;
    /// <summary>
    /// Passes by which columns push their neighbours in each physics step. Zero until the first
    /// splash, and again when it has faded.
    /// </summary>
    private int dynamicFluidityIterations;
    private int fadeOutFluidityID;
    private int splashAnimatorsPointer;

    /// <summary>The edge of the view when the scene began.</summary>
    public float LeftBoundingPoint { get; set; }

    /// <inheritdoc cref="LeftBoundingPoint"/>
    public float RightBoundingPoint { get; set; }

    public float WidthSegSpacing => widthSegSpacing;

    /// <summary>The water's shape: three rows of corners, the surface first.</summary>
    public Mesh Mesh => waterMesh;

    public int Columns => widthSegments + 1;

    /// <summary>How high the water stands at a place of the world, in the world.</summary>
    public float HeightAt(float x)
    {
        // The outermost columns are left out, as they are drawn outwards and may stand still.
        // Needs at least two segments, since Clamp throws if its upper bound is below 1.
        int column = Math.Clamp(ColumnAt(x), 1, widthSegments - 1);
        return Transform.ToWorldPoint(waterMesh.Positions[column]).Y;
    }

    public void Splash(Vector3 pos, Vector2 velocity)
    {
        float speed = velocity.Length();
        if (speed > SpeedOfSmallestAnimation && splashAnimators.Count > 0)
        {
            PlayAnimation(pos, speed);
        }

        int column = ColumnAt(pos.X);
        // Two columns are set below, so the last one can't be the first of the pair. The animation
        // above plays even beside the water.
        if (column < 1 || column >= widthSegments)
        {
            return;
        }

        // The whole speed counts, and Y only gives the direction. A velocity of (3, -4) has speed
        // 5 and, with a multiplier of 0.5, sets both columns to -2.5.
        velocities[column] = velocities[column + 1] = (velocity.Y >= 0 ? speed : -speed) * splashMultiplier;
        StartRoutine(FadeOutFluidity());
    }

    /// <summary>The height of the slow wave at a phase.</summary>
    public float GetTargetHeight(float x) => x <= idleWaveLength
        ? QuadInOut(x, 0, idleWaveHeight, idleWaveLength)
        : QuadInOut(x - idleWaveLength, idleWaveHeight, -idleWaveHeight, idleWaveLength);

    /// <summary>Runs softly from <paramref name="b"/> by <paramref name="c"/> while t runs from 0 to <paramref name="d"/>.</summary>
    public static float QuadInOut(float t, float b, float c, float d)
    {
        // Runs from 0 to 2, and the curve changes over at 1. With b 0, c 0.5 and d 10, t of 2.5
        // gives 0.0625, 5 gives 0.25 and 10 gives 0.5.
        float share = t / (d / 2);
        return share < 1 ? c / 2 * share * share + b : -c / 2 * ((share - 1) * (share - 3) - 1) + b;
    }

    protected override void OnStart()
    {
        InitWater();
        for (int i = 0; i < splashPoolSize; i++)
        {
            splashAnimators.Add(splashPrefab!.Spawn().GetInChildren<Animator>()!);
        }

        float halfWidth = Stage.Get<Screen>().Aspect * mainCamera.orthographicSize;
        LeftBoundingPoint = mainCamera.Transform.Position.X - halfWidth;
        RightBoundingPoint = mainCamera.Transform.Position.X + halfWidth;
        MeshRenderer renderer = Get<MeshRenderer>()!;
        // A value of true set beforehand stays until the renderer reports its first change.
        isVisible |= renderer.IsSeen;
        renderer.SeenChanged.Subscribe(isSeen => isVisible = isSeen).AddTo(this);
    }

    protected override void OnPhysicsStep()
    {
        if (!isVisible)
        {
            return;
        }

        wavePos = Wrapped(wavePos + Time.PhysicsDelta * waveSpeed);
        UpdateWaveHeights();
        for (int i = 0; i <= widthSegments; i++)
        {
            // Applied once per physics step without the step's length, so another physics rate
            // changes how stiff the water feels.
            velocities[i] += -waterStiffness * (ypositions[i] - waveHeights[i % waveSegments]) - damping * velocities[i];
        }

        // Heights don't change between passes, so each pass adds the same push again. A column 0.2
        // above its neighbour with a spread of 0.5 gives 0.1 per pass, or 0.4 in four.
        for (int pass = 0; pass < dynamicFluidityIterations; pass++)
        {
            for (int i = 1; i < widthSegments; i++)
            {
                leftDeltas[i] = spread * (ypositions[i] - ypositions[i - 1]);
                velocities[i - 1] += leftDeltas[i];
                rightDeltas[i] = spread * (ypositions[i] - ypositions[i + 1]);
                velocities[i + 1] += rightDeltas[i];
            }
        }
    }

    protected override void OnUpdate()
    {
        if (!isVisible)
        {
            return;
        }

        // All of it rises and falls together.
        float waveHeight = MathF.Sin(Time.Now) * idleWaveHeight * 0.5f - 0.25f;
        // After a slow frame the water lags a little instead of leaping.
        float step = Math.Clamp(Time.Delta, 0, LongestStep);
        Vector3[] corners = waterMesh.Positions;
        for (int i = 1; i < widthSegments; i++)
        {
            ypositions[i] += step * velocities[i];
            // Multiplied by the number of passes to match the physics step. At zero passes the old
            // deltas drop out.
            ypositions[i - 1] += step * leftDeltas[i] * dynamicFluidityIterations;
            ypositions[i + 1] += step * rightDeltas[i] * dynamicFluidityIterations;
            corners[i].Y = waveHeight + waterEdgeHeight / 2 + ypositions[i];
            // The second row follows the first, which keeps the band equally thick. The third row,
            // the bottom, stays where it was built.
            corners[widthSegments + 1 + i].Y = waveHeight + ypositions[i] - waterEdgeHeight / 2;
        }

        if (endsRiseToo)
        {
            corners[0].Y = corners[1].Y;
            corners[widthSegments].Y = corners[widthSegments - 1].Y;
        }

        waterMesh.MarkChanged();
    }

    /// <summary>
    /// Floor rather than a plain cast, so that places just left of the water give -1 and not column
    /// 0. With the water at 0, a width of 100 and a spacing of 1, x of 0 gives column 50.
    /// </summary>
    private int ColumnAt(float x) => (int)MathF.Floor((x - Transform.Position.X + waterSize.X / 2) / widthSegSpacing);

    private void PlayAnimation(Vector3 place, float speed)
    {
        Animator splash = splashAnimators[splashAnimatorsPointer];
        splash.Transform.Position = place;
        splash.Transform.LocalScale = new Vector3(1 + 2 * quillory.Utils.Normalize(speed, SpeedOfSmallestAnimation, SpeedOfBiggestAnimation));
        splash.SetTrigger("Splash");
        // Takes the animators in turn, so the one used longest ago comes next.
        splashAnimatorsPointer = (splashAnimatorsPointer + 1) % splashAnimators.Count;
    }

    /// <summary>A splash runs less far from half second to half second, unless a newer one begins.</summary>
    private IEnumerator FadeOutFluidity()
    {
        // A newer splash raises the number, and the older routine ends when it next wakes, without
        // touching the count.
        int own = ++fadeOutFluidityID;
        // One more than wanted, as the loop lowers it before its first wait. Four iterations thus
        // run as 4, 3, 2 and 1 for half a second each, then 0.
        dynamicFluidityIterations = fluidityIterations + 1;
        while (dynamicFluidityIterations >= 1 && own == fadeOutFluidityID)
        {
            dynamicFluidityIterations--;
            yield return Wait.Seconds(SecondsForEachFluidity);
        }
    }

    /// <summary>
    /// Corrects by one full wave at most, so a step has to be shorter than that. With a half wave
    /// of 10, 20.5 becomes 0.5 and -0.5 becomes 19.5.
    /// </summary>
    private float Wrapped(float phase) =>
        phase > 2 * idleWaveLength ? phase - 2 * idleWaveLength
        : phase < 0 ? phase + 2 * idleWaveLength
        : phase;

    /// <summary>
    /// Computes a single full wave; columns further along reuse it through i % waveSegments.
    /// </summary>
    private void UpdateWaveHeights()
    {
        float phase = wavePos;
        for (int i = 0; i < waveSegments; i++)
        {
            waveHeights[i] = GetTargetHeight(phase);
            phase += widthSegSpacing;
            if (phase > 2 * idleWaveLength)
            {
                phase -= 2 * idleWaveLength;
            }
        }
    }

    private void InitWater()
    {
        if (waterInited)
        {
            return;
        }

        waterInited = true;
        // Rounds the width up to whole segments: 100 with a spacing of 3 becomes 102, which makes
        // 34 segments and 35 columns.
        if (waterSize.X % widthSegSpacing > 0)
        {
            waterSize.X = MathF.Ceiling(waterSize.X / widthSegSpacing) * widthSegSpacing;
        }

        widthSegments = (int)MathF.Floor(waterSize.X / widthSegSpacing);
        BuildMesh();
        velocities = new float[Columns];
        ypositions = new float[Columns];
        leftDeltas = new float[Columns];
        rightDeltas = new float[Columns];
        // The wave is fitted to whole columns so that it repeats without a jump. A half wave of 10
        // with a spacing of 3 gives 7 columns, and the half wave becomes 10.5.
        waveSegments = (int)MathF.Round(2 * idleWaveLength / widthSegSpacing, MidpointRounding.ToEven);
        idleWaveLength = widthSegSpacing * waveSegments / 2;
        waveHeights = new float[waveSegments];
        UpdateWaveHeights();
        for (int i = 1; i < widthSegments; i++)
        {
            ypositions[i] = waveHeights[i % waveSegments];
        }

        MeshRenderer renderer = Get<MeshRenderer>()!;
        (renderer.mesh, renderer.SharedMaterial) = (waterMesh, waterEdgeMaterial);
        // Shares the mesh, so the mask follows the moving surface by itself.
        SceneObject mask = new("WaterMaskGO", Transform) { Layer = SceneObject.Layer };
        mask.Add<MeshRenderer>(copy =>
            (copy.mesh, copy.SharedMaterial, copy.Enabled) = (waterMesh, stencilMaskMaterial, stencilMaskMaterial != null));
    }

    private void BuildMesh()
    {
        (float width, float depth) = (waterSize.X, waterSize.Y);
        var corners = new Vector3[3 * Columns];
        var places = new Vector2[3 * Columns];
        // Surface, lower side of the band, and bottom. A band of 1 on a depth of 10 gives heights
        // 0.5, -0.5 and -9.5, and texture heights 1, 0.9 and 0.
        ReadOnlySpan<(float Height, float Texture)> rows =
            [(waterEdgeHeight / 2, 1), (-waterEdgeHeight / 2, 1 - waterEdgeHeight / depth), (waterEdgeHeight / 2 - depth, 0)];
        for (int row = 0; row < 3; row++)
        {
            for (int i = 0; i < Columns; i++)
            {
                float overhang = i == 0 ? -extraEdge : i == widthSegments ? extraEdge : 0;
                corners[row * Columns + i] = new Vector3(widthSegSpacing * i - width / 2 + overhang, rows[row].Height, 0);
                // Width over depth keeps the texture's proportions: water of 100 by 10 repeats it
                // ten times across.
                places[row * Columns + i] = new Vector2(width / depth * i / widthSegments, rows[row].Texture);
            }
        }

        waterMesh.Positions = corners;
        waterMesh.TextureCoordinates = places;
        waterMesh.Normals = [.. Enumerable.Repeat(-Vector3.UnitZ, corners.Length)];
        // Joins the first row to the second for the band, and the second to the third for the
        // water below.
        waterMesh.Triangles = [.. Enumerable.Range(0, widthSegments).SelectMany(j => (int[])[.. Square(j), .. Square(j + Columns)])];
        waterMesh.MarkChanged();

        // Two triangles that wind the same way, between a corner, its right neighbour and the two
        // below them.
        int[] Square(int corner) => [corner, corner + 1, corner + Columns, corner + 1, corner + Columns + 1, corner + Columns];
    }
}

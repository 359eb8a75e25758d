/*
 * Joins the bodies, hair and faces of twelve figures into one mesh posed by 36 bones. The
 * constructor first adds each person's body and hair through AddBody, then the faces sorted by
 * style, so that the triangles of one material lie in one run. Joined collects corners, weights
 * and bind poses, and all of them rely on the same numbering of people. Shared hands out the
 * result, and ShoulderOf tells where a person's arm turns.
 */
using System.Numerics;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures;

/// <summary>
/// A dozen people in one mesh, for those who only watch. Each has three bones: between the feet for all of it, in the right shoulder and in
/// the left one.
/// </summary>
public sealed class CrowdShape
{
    public const int People = 12;
    public const int BonesEach = 3;

    /// <summary>Where meshes are thinned, points in one place count as one. So nobody stands exactly where somebody else does.</summary>
    private static readonly Vector3 Gap = new(0.0137f, 0.0071f, 0.0093f);

    private static readonly KeptForScenes<CrowdShape> Made = new(() => new CrowdShape());

    private readonly Vector3[] shoulders = new Vector3[People];

    private CrowdShape()
    {
        var crowd = new Joined();
        IReadOnlyList<Figure> figures = new Passersby(11).Next(People);
        FaceStyle[] styles = [.. figures.Select(figure => figure.Face).Distinct()];
        FigureShape[] shapes = [.. figures.Select(FigureShape.MakeRough)];
        List<int> starts = [];
        for (int i = 0; i < People; i++)
        {
            AddBody(crowd, figures[i], shapes[i], i);
        }

        // Keeps the order of styles that Materials uses after its first entry, which covers bodies
        // and hair. Each start is noted before its faces are added, so the first one marks where
        // bodies and hair end.
        foreach (FaceStyle style in styles)
        {
            starts.Add(crowd.Builder.TriangleEnd);
            for (int i = 0; i < People; i++)
            {
                if (figures[i].Face == style)
                {
                    (Matrix4x4, int) head = (HeadOf(figures[i], i), 0);
                    crowd.Add(shapes[i].Face, i, _ => head);
                }
            }
        }

        Mesh = crowd.Builder.Build("Crowd");
        (Mesh.MaterialStarts, Mesh.BoneWeights, Mesh.BindPoses) = ([.. starts], [.. crowd.Weights], [.. crowd.BindPoses]);
        Materials = [Finishes.Of(Finish.Shiny), .. styles.Select(MakeFaces)];
    }

    public static CrowdShape Shared => Made.Value;

    public Mesh Mesh { get; }

    public IReadOnlyList<Material> Materials { get; }

    /// <summary>Of the right arm, from the feet. The left one mirrors it.</summary>
    public Vector3 ShoulderOf(int person) => shoulders[person];

    private static Material MakeFaces(FaceStyle style)
    {
        var faces = new Material($"{style.Name} faces in a crowd", Shaders.Plastic) { MainTexture = FaceAtlas.Of(style).EyesOpen };
        faces.Values.SetFloat("_Smoothness", 0.02f);
        return faces;
    }

    /// <summary>
    /// The left matrix acts first, so the gap is not scaled: person 2 is moved by (0.0274, 0.0142,
    /// 0.0186).
    /// </summary>
    private static Matrix4x4 PlaceOf(Figure figure, int number) => Matrix4x4.CreateScale(figure.Size) * Matrix4x4.CreateTranslation(Gap * number);

    /// <summary>
    /// Takes corners measured from the head joint, so that HeadSize makes the head grow around that
    /// joint.
    /// </summary>
    private static Matrix4x4 HeadOf(Figure figure, int number) =>
        Matrix4x4.CreateScale(figure.HeadSize) * Matrix4x4.CreateTranslation(figure.Body.Joints[Skeleton.Head]) * PlaceOf(figure, number);

    private void AddBody(Joined crowd, Figure figure, FigureShape shape, int number)
    {
        Vector3 shoulder = (figure.Body.Joints[Skeleton.ArmRight] + new Vector3(figure.Shoulders, 0, 0)) * figure.Size;
        shoulders[number] = shoulder;
        foreach (Vector3 joint in (ReadOnlySpan<Vector3>)[default, shoulder, shoulder with { X = -shoulder.X }])
        {
            // Takes off gap and joint, so a bone turns its corners around its own joint and the
            // gap vanishes once posed. The order feet, right, left fixes bones 0, 1 and 2.
            crowd.BindPoses.Add(Matrix4x4.CreateTranslation(-Gap * number - joint));
        }

        Matrix4x4 body = PlaceOf(figure, number);
        // Body corners are measured from the feet, so the joint is taken off before HeadOf. With a
        // HeadSize of 1 the result equals the body's matrix.
        Matrix4x4 head = Matrix4x4.CreateTranslation(-figure.Body.Joints[Skeleton.Head]) * HeadOf(figure, number);
        crowd.Add(shape.Body, number, corner =>
        {
            string bone = shape.Bones[shape.Body.BoneWeights[corner].Bone];
            // Adding 3 before the remainder avoids a negative index: 1 stays 1, 0 stays 0, and -1
            // becomes 2, the left shoulder.
            return (bone is Skeleton.Head or Skeleton.Topping ? head : body, (Skeleton.SideOfArm(bone) + BonesEach) % BonesEach);
        });
        if (shape.Hair is { } hair)
        {
            crowd.Add(hair.Mesh, number, _ => (HeadOf(figure, number), 0));
        }
    }

    /// <summary>What is needed only until the mesh is made, and would take as much memory again.</summary>
    private sealed class Joined
    {
        public MeshBuilder Builder { get; } = new();

        public List<BoneWeights> Weights { get; } = [];

        public List<Matrix4x4> BindPoses { get; } = [];

        /// <param name="find">Where a corner goes, and with which of the person's bones.</param>
        public void Add(Mesh mesh, int number, Func<int, (Matrix4x4 Place, int Bone)> find)
        {
            // Must be read before corners are added, as each mesh counts from 0: with 100 corners
            // present, triangle 0, 1, 2 becomes 100, 101, 102.
            int first = Builder.CornerCount;
            for (int i = 0; i < mesh.Positions.Length; i++)
            {
                (Matrix4x4 place, int bone) = find(i);
                // Normals go in unchanged, since the matrices only move and scale evenly.
                Builder.AddCorner(
                    Vector3.Transform(mesh.Positions[i], place),
                    mesh.Normals[i],
                    mesh.TextureCoordinates.Length > 0 ? mesh.TextureCoordinates[i] : default,
                    mesh.Colors.Length > 0 ? mesh.Colors[i] : Vector4.One);
                // One weight for each corner, in the same order. Person 4's left shoulder is 4 * 3
                // + 2 = 14.
                Weights.Add(BoneWeights.Of(number * BonesEach + bone));
            }

            for (int i = 0; i < mesh.Triangles.Length; i += 3)
            {
                Builder.AddTriangle(first + mesh.Triangles[i], first + mesh.Triangles[i + 1], first + mesh.Triangles[i + 2]);
            }
        }
    }
}

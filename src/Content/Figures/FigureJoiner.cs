/*
 * Gathers the models of single bones into one skinned body mesh and a separate face mesh. Add must
 * have run for each bone before anything is built or read, because it fills the shared lists and
 * numbers the bones and materials as they turn up. Triangles with the face's finish go through
 * Print into the face mesh, the others into the body under their material. Bones and Materials
 * have the same order as the body's bind poses and triangle ranges, so they have to be read from
 * the same joiner.
 */
using System.Numerics;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures;

/// <summary>Joins the parts of a figure, each of which hangs on a bone, to a body in one piece and a face.</summary>
internal sealed class FigureJoiner(Figure figure)
{
    /// <summary>The printed square's middle above the neck, and half its width.</summary>
    private const float FaceHeight = 0.258f;
    private const float FaceReach = 0.34f;

    private readonly BodyPlan plan = figure.Body;
    private readonly List<string> bones = [];
    private readonly List<Vector3> positions = [];
    private readonly List<Vector3> normals = [];
    private readonly List<PackedColor> colors = [];
    private readonly List<BoneWeights> weights = [];
    private readonly Dictionary<Material, List<int>> triangles = [];
    private readonly MeshBuilder face = new();

    /// <summary>Of the body's mesh, in its order.</summary>
    public IEnumerable<string> Bones => bones;

    /// <inheritdoc cref="Bones"/>
    public IEnumerable<Material> Materials => triangles.Keys;

    public Mesh BuildFace() => face.Build($"{figure.Name}'s face");

    /// <summary>
    /// MaterialStarts leaves out the first start, which is 0: with 30, 12 and 9 corners it holds 30
    /// and 42. A bind pose takes away the joint that Add put on, so both must come from JointOf.
    /// </summary>
    public Mesh BuildBody() => new(figure.Name)
    {
        Positions = [.. positions],
        Normals = [.. normals],
        Colors = [.. colors],
        BoneWeights = [.. weights],
        Triangles = [.. triangles.Values.SelectMany(corners => corners)],
        MaterialStarts = [.. triangles.Values.SkipLast(1).Select((_, i) => triangles.Values.Take(i + 1).Sum(corners => corners.Count))],
        BindPoses = [.. bones.Select(bone => Matrix4x4.CreateTranslation(-JointOf(bone)))],
    };

    public void Add(string bone, ModelPart part)
    {
        Mesh mesh = part.Mesh;
        // The mesh counts its corners from 0, so they are raised by what earlier bones have
        // already added. The vertices of face triangles go in as well, which keeps this one offset
        // right for every material.
        int first = positions.Count;
        Vector3 joint = JointOf(bone);
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            positions.Add(mesh.Positions[i] + joint);
            normals.Add(mesh.Normals[i]);
            colors.Add(mesh.Colors.Length > 0 ? mesh.Colors[i] : PackedColor.White);
            weights.Add(WeightsOf(bone, mesh.Positions[i]));
        }

        for (int i = 0; i < part.Materials.Count; i++)
        {
            // Reads the same layout that BuildBody writes: with starts 30 and 42 and 51 corners,
            // the ranges are 0 to 30, 30 to 42 and 42 to 51.
            int from = i == 0 ? 0 : mesh.MaterialStarts[i - 1];
            int to = i == part.Materials.Count - 1 ? mesh.Triangles.Length : mesh.MaterialStarts[i];
            if (part.Materials[i] == Finishes.Of(Finish.Face))
            {
                Print(mesh, from, to);
                continue;
            }

            if (!triangles.TryGetValue(part.Materials[i], out List<int>? corners))
            {
                triangles.Add(part.Materials[i], corners = []);
            }

            corners.AddRange(mesh.Triangles[from..to].Select(corner => first + corner));
        }
    }

    private Vector3 JointOf(string bone) => plan.Joints[bone] + new Vector3(figure.Shoulders * Skeleton.SideOfArm(bone), 0, 0);

    private BoneWeights WeightsOf(string bone, Vector3 place)
    {
        if (!plan.Bends.TryGetValue(bone, out Bend bend))
        {
            return BoneWeights.Of(NumberOf(bone));
        }

        // The bend's other bone gets a number too, even if nothing hangs on it, and so needs a
        // joint in the plan for its bind pose. The place counts from the bone, before the joint is
        // added.
        return new BoneWeights(NumberOf(bone), NumberOf(bend.Other), bend.ShareAt(place));
    }

    private int NumberOf(string bone)
    {
        // The number is the place in the list, which weights and bind poses both rely on; bones
        // may be appended but not reordered.
        int number = bones.IndexOf(bone);
        if (number < 0)
        {
            number = bones.Count;
            bones.Add(bone);
        }

        return number;
    }

    /// <summary>Lays the face's picture on the front from straight ahead, and leaves all other sides clear.</summary>
    private void Print(Mesh mesh, int from, int to)
    {
        // A corner on the border between front and side is added twice, once with the picture and
        // once without, so that the picture doesn't smear across the side.
        Dictionary<(int, bool), int> known = [];
        for (int i = from; i < to; i += 3)
        {
            int[] corners = mesh.Triangles[i..(i + 3)];
            bool isFront = Array.TrueForAll(corners, corner => ((Vector3)mesh.Normals[corner]).Z > 0.1f);
            face.AddTriangle(Corner(corners[0], isFront), Corner(corners[1], isFront), Corner(corners[2], isFront));
        }

        int Corner(int corner, bool isFront)
        {
            if (!known.TryGetValue((corner, isFront), out int number))
            {
                // Stays relative to the bone, unlike the body's positions.
                Vector3 at = mesh.Positions[corner];
                // X is negated because the figure's right, at +x, is on the left for who looks at
                // it. A height of 0.598 gives 1 and −0.082 gives −1.
                Vector2 place = isFront ? new Vector2(-at.X, at.Y - FaceHeight) / FaceReach : new Vector2(1);
                known.Add((corner, isFront),
                    number = face.AddCorner(at, mesh.Normals[corner], FaceAtlas.PictureAt(place), (Vector4)mesh.Colors[corner]));
            }

            return number;
        }
    }
}

/*
 * Makes coloured plastic meshes and lets components answer a press. Make hangs a new object with a
 * renderer below a parent and takes its material from a shared store by colour. WhenTapped works
 * on any component and returns it, so calls can be chained.
 */
using R3;

namespace Gallery;

/// <summary>Makes things to look at and to touch.</summary>
internal static class Toy
{
    public const string Red = "E8352E";
    public const string Yellow = "FFC61A";
    public const string Green = "3BB54A";
    public const string Blue = "2B7DE9";
    public const string Orange = "FF7A1A";

    /// <summary>
    /// Keyed by the hex text. Toys of one colour share one material, so a change to it shows on
    /// each of them.
    /// </summary>
    private static readonly Dictionary<string, Material> Plastics = [];

    public static string[] Colors => [Red, Yellow, Green, Blue, Orange];

    public static MeshRenderer Make(Transform parent, Mesh mesh, string color, Vector3 at, string? name = null)
    {
        var made = new SceneObject(name ?? mesh.Name, parent, at);
        return made.Add<MeshRenderer>(renderer =>
        {
            renderer.mesh = mesh;
            renderer.SharedMaterial = Plastic(color);
        });
    }

    /// <summary>Makes it answer each press at once, with a collider around what is seen.</summary>
    public static T WhenTapped<T>(this T toy, Action<T> answer) where T : Component
    {
        // A collider that is already there is kept. Without a mesh to measure, the box is a unit
        // cube around the origin.
        if (toy.Get<Collider>() == null)
        {
            Bounds box = toy.Get<MeshRenderer>()?.mesh?.Bounds ?? Bounds.FromCenter(Vector3.Zero, Vector3.One);
            toy.SceneObject.Add<BoxCollider>(collider => (collider.Center, collider.Size) = (box.Center, box.Size));
        }

        toy.When(PointerEvent.Down).Subscribe(_ => answer(toy)).AddTo(toy);
        return toy;
    }

    private static Material Plastic(string color)
    {
        // Look-up and insertion form one step, so two threads cannot make two materials for the
        // same colour.
        lock (Plastics)
        {
            if (!Plastics.TryGetValue(color, out Material? material))
            {
                Plastics[color] = material = new Material(color, Shaders.Plastic) { Color = Color.FromHex(color) };
            }

            return material;
        }
    }
}

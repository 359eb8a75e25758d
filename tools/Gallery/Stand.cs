namespace Gallery;

/// <summary>A platform with a name on its front. Places on it are counted from the middle of its top.</summary>
internal sealed class Stand
{
    public const float Width = 3.8f;
    public const float Depth = 3.6f;

    private Stand(Transform top) => Top = top;

    public Transform Top { get; }

    public static Stand Make(Scene scene, string name, Vector3 at)
    {
        SceneObject stand = scene.Create(name, at);
        Toy.Make(stand.Transform, Shapes.Box(new Vector3(Width, 1.4f, Depth), 0.08f), "F6F0E4", new Vector3(0, -0.7f, 0), "Base")
            .SceneObject.Add<BoxCollider>(box => box.Size = new Vector3(Width, 1.4f, Depth));
        SceneObject sign = scene.Create("Sign", stand.Transform);
        sign.Transform.LocalPosition = new Vector3(0, -0.3f, -Depth / 2 - 0.02f);
        sign.Add<SceneLabel>(label =>
        {
            label.text = name;
            label.color = Color.FromHex("4A5568");
            label.style.fontSize = 36;
        });
        return new Stand(stand.Transform);
    }
}

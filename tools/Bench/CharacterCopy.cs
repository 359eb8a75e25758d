/*
 * Measures how long it takes to spawn a copy of an object tree whose components refer to each
 * other. The template is built once, with the benchmark itself, and each run spawns one copy of it
 * into an empty scene. Rest destroys that copy and steps the stage off the clock, so that copies
 * do not pile up and slow later runs.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Copies a character of 25 components that know each other, until it is awake.</summary>
internal sealed class CharacterCopy : Benchmark
{
    private const int Components = 25;
    private const int Parts = 10;

    private readonly SceneObject template = MakeTemplate();
    private Stage stage = null!;
    private SceneObject? copy;

    public override string Name => "copy of a character of 25 components";

    public override double? Limit => 0.1;

    public override void Open()
    {
        stage = new Stage();
        stage.Scenes.Open(new SceneDefinition("Copies", 2, _ => { }));
    }

    public override void Run() => copy = template.Spawn(Vector3.One, Quaternion.Identity);

    public override void Rest()
    {
        copy?.Destroy();
        stage.Step();
    }

    public override void Close() => stage.Dispose();

    private static SceneObject MakeTemplate()
    {
        var root = new SceneObject("Hero");
        List<SceneObject> parts = [root];
        for (int i = 1; i < Parts; i++)
        {
            // The parent is always an earlier part: 1 hangs on 0, 2 and 3 on 1, 9 on 4. That gives
            // a branching tree and not a flat list.
            parts.Add(new SceneObject($"Part{i}", parts[i / 2].Transform));
        }

        List<Limb> limbs = [];
        for (int i = 0; i < Components; i++)
        {
            // Goes round the ten parts, so the first five get three limbs and the others two.
            limbs.Add(parts[i % Parts].Add<Limb>());
        }

        // A second loop, because limbs point to later ones too. The indices wrap: limb 24 has 0 as
        // next, and limb 20 has 23 and 2 as friends.
        for (int i = 0; i < Components; i++)
        {
            Limb limb = limbs[i];
            limb.next = limbs[(i + 1) % Components];
            limb.hand = parts[i % Parts].Transform;
            limb.friends.AddRange([limbs[(i + 3) % Components], limbs[(i + 7) % Components]]);
            limb.grips.Add(new Grip { place = limb.hand, size = i });
        }

        return root;
    }

    [Authored]
    private sealed class Grip
    {
        public Transform? place;
        public float size;
    }

    private sealed class Limb : Component
    {
        public Limb? next;
        public Transform? hand;
        public List<Limb> friends = [];
        public List<Grip> grips = [];
        public float strength = 3;
        public string title = "limb";
        public Vector3 offset = Vector3.One;
    }
}

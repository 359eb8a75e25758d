using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Content.Kits;

/// <summary>
/// People who only watch: they bob, and jump for joy when they are asked to. They are no actors, so hundreds may stand behind a stage:
/// one component moves them all, and a dozen of them is drawn at once.
/// </summary>
public sealed class Spectators : Component
{
    private const float SecondsOfJoy = 2.7f;
    private const float SecondsToRise = 0.15f;
    private const float SecondsToCalm = 0.5f;

    /// <summary>How fast joy spreads, in units a second.</summary>
    private const float Speed = 9;

    /// <summary>Where each stands, as the object sees it. They look at the child.</summary>
    public List<Vector3> places = [];

    private readonly List<Person> people = [];
    private readonly List<(SkinnedMeshRenderer Look, Person Middle)> groups = [];

    /// <param name="from">Who is near this place in the world begins, and all others join in.</param>
    public void Cheer(Vector3 from, string sound = "sfx_Zbv_crowd_wild_cheers")
    {
        Vector3 origin = Transform.ToLocalPoint(from);
        people.ForEach(person => person.Excite(Time.Now + Vector3.Distance(person.Place, origin) / Speed));
        Transform.PlaySound(sound);
    }

    protected override void OnWake()
    {
        // Those who stand close together are one group, the foremost first: small groups far away are drawn with less detail.
        var dice = new RandomSource(places.Count);
        foreach (Vector3[] group in places.OrderBy(static place => place.X).Chunk(CrowdShape.People))
        {
            AddGroup([.. group.OrderBy(static place => place.Z)], dice);
        }
    }

    protected override void OnUpdate()
    {
        if (!groups.Exists(static group => group.Look.IsSeen))
        {
            return;
        }

        foreach (Person person in people)
        {
            person.Move(Time.Now);
        }

        foreach ((SkinnedMeshRenderer look, Person middle) in groups)
        {
            FacialExpressionPresetSo face = middle.JoyAt(Time.Now) > 0 ? Expressions.Laughing : Expressions.Happy;
            look.Overrides.SetVector("_Offset", new Vector4(face.OffsetLocation, 0, 0));
        }
    }

    private void AddGroup(Vector3[] group, RandomSource dice)
    {
        CrowdShape shape = CrowdShape.Shared;
        var bones = new Transform[CrowdShape.People * CrowdShape.BonesEach];
        Person? middle = null;
        for (int i = 0; i < CrowdShape.People; i++)
        {
            // Each group begins with somebody else, or the same people would stand side by side.
            int who = (i + groups.Count * 7) % CrowdShape.People;
            var person = new Person(Transform, group[Math.Min(i, group.Length - 1)], shape.ShoulderOf(who), dice);
            person.Bones.CopyTo(bones, who * CrowdShape.BonesEach);
            if (i >= group.Length)
            {
                person.Hide();
                continue;
            }

            people.Add(person);
            middle = i <= group.Length / 2 ? person : middle;
        }

        SkinnedMeshRenderer look = new SceneObject("Spectators", Transform) { Layer = SceneObject.Layer }.Add<SkinnedMeshRenderer>(it =>
        {
            it.mesh = shape.Mesh;
            it.SharedMaterials = shape.Materials;
            it.bones = bones;
            it.reach = 0.9f;
            it.castsShadow = false;
        });
        groups.Add((look, middle!));
    }

    private sealed class Person
    {
        private readonly float rhythm;
        private readonly float moment;
        private readonly float turn;

        /// <summary>Some wave with one arm only.</summary>
        private readonly int lazyArm;
        private float joyFrom = float.NegativeInfinity;
        private float joyUntil = float.NegativeInfinity;

        public Person(Transform parent, Vector3 place, Vector3 shoulder, RandomSource dice)
        {
            Place = place;
            rhythm = dice.Range(5.5f, 7.5f);
            moment = dice.Range(0, MathF.Tau);
            turn = MathF.PI + dice.Range(-0.25f, 0.25f);
            lazyArm = dice.Range(0, 4);
            Transform body = new SceneObject("Spectator", parent, place).Transform;
            Bones = [body, new SceneObject("Arm", body, shoulder).Transform,
                new SceneObject("Arm", body, shoulder with { X = -shoulder.X }).Transform];
        }

        public Transform[] Bones { get; }

        public Vector3 Place { get; }

        public void Hide() => Bones[0].LocalScale = Vector3.Zero;

        /// <summary>Who is jumping already goes on.</summary>
        public void Excite(float from)
        {
            joyFrom = Time.Now > joyUntil ? from : MathF.Min(joyFrom, from);
            joyUntil = from + SecondsOfJoy;
        }

        /// <summary>From 0 to 1.</summary>
        public float JoyAt(float time) => Math.Clamp(MathF.Min((time - joyFrom) / SecondsToRise, (joyUntil - time) / SecondsToCalm), 0, 1);

        public void Move(float time)
        {
            float joy = JoyAt(time);
            float beat = time * rhythm + moment;
            float hop = MathF.Abs(MathF.Sin(beat)) * joy;
            float stretch = (1 - joy) * 0.018f * MathF.Sin(beat * 0.5f) + joy * (MathF.Abs(MathF.Sin(beat)) - 0.4f) * 0.14f;
            Bones[0].LocalPosition = Place + new Vector3(0, 0.3f * hop, 0);
            Bones[0].LocalScale = new Vector3(1 - stretch * 0.5f, 1 + stretch, 1 - stretch * 0.5f);
            Bones[0].LocalRotation = Quaternion.CreateFromYawPitchRoll(turn, 0, (0.03f + 0.05f * joy) * MathF.Sin(beat * 0.5f));
            for (int arm = 1; arm <= 2; arm++)
            {
                float raised = arm == lazyArm ? joy * 0.15f : joy;
                float angle = 0.12f + raised * (2.55f + 0.3f * MathF.Sin(beat * 2 + arm));
                Bones[arm].LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, arm == 1 ? angle : -angle);
                Bones[arm].LocalScale = new Vector3(1, 1 + 0.3f * raised, 1);
            }
        }
    }
}

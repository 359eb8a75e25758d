/*
 * Checks the figures of the whole cast, collected by reflection from the four classes that hold
 * them. Two tests look at the voices: their sound groups must exist, and spoken lines must belong
 * to one voice. The third runs once for each figure, builds a template, spawns a copy and examines
 * its traits, anchors, references, feet and meshes. A figure added to one of those classes is
 * tested without a change here.
 */
using System.Reflection;
using Bravonauts.Places.Tests;
using Bravonauts.Sounds;

namespace Bravonauts.Content.Tests.Figures;

public sealed class CastFigureTests : MeadowTest
{
    /// <summary>
    /// Keyed by name, so two figures of the same name make ToDictionary throw and no test of this
    /// class can run.
    /// </summary>
    private static readonly Dictionary<string, Figure> Cast = new[] { typeof(Heroes), typeof(Villains), typeof(Animals), typeof(People) }
        .SelectMany(shelf => shelf.GetFields(BindingFlags.Public | BindingFlags.Static))
        .Select(member => member.GetValue(null))
        .OfType<Figure>()
        .ToDictionary(figure => figure.Name);

    /// <summary>
    /// Hands out names and not figures, so that xUnit can show and pick each case by a plain
    /// string.
    /// </summary>
    public static TheoryData<string> Names => [.. Cast.Keys];

    [Fact]
    public void Every_line_of_every_voice_can_be_heard()
    {
        SoundSystem sounds = Stage.Get<SoundSystem>();
        Assert.All(Cast.Values.SelectMany(figure => figure.Voice.SoundMaps),
            map => Assert.True(sounds.FindGroup(map.SoundGroup) != null, map.SoundGroup));
    }

    /// <summary>Also with its eyes shut a child knows who it is.</summary>
    [Fact]
    public void No_two_voices_have_a_line_in_common_and_whoever_has_one_speaks_with_it()
    {
        // Union drops repeats, so a voice that several figures share is taken once and its lines
        // don't count as shared between voices.
        SoundMapCollectionSo[] voices = [.. typeof(Voices).GetFields().Select(static field => field.GetValue(null)).OfType<SoundMapCollectionSo>()
            .Union(Cast.Values.Select(static figure => figure.Voice))];
        // Lines are distinct within a voice, so a group of two or more means two voices. Comparing
        // with an empty list makes a failure print the culprits, in the form "line: voice, voice".
        Assert.Equal([], voices.SelectMany(static voice => Lines(voice).Select(line => (voice, line))).GroupBy(static it => it.line)
            .Where(static line => line.Count() > 1)
            .Select(static line => $"{line.Key}: {string.Join(", ", line.Select(static it => it.voice.Name))}"));
        // For Kippo this asks for lines such as vo_Zbv_kippo_laugh; upper and lower case don't
        // matter.
        Assert.All(Cast.Values.Where(HasOwn), static figure =>
            Assert.All(Lines(figure.Voice), line => Assert.StartsWith($"vo_Zbv_{figure.Name}_", line, StringComparison.OrdinalIgnoreCase)));

        // Heroes and villains must have a voice of their own. Others are held to it if some voice
        // bears their name, and may otherwise speak with a common one.
        bool HasOwn(Figure figure) => figure.Traits.Contains(Traits.Hero) || figure.Traits.Contains(Traits.Villain)
            || voices.Any(voice => voice.Name.StartsWith($"{figure.Name}_", StringComparison.OrdinalIgnoreCase));

        // Leaves out groups that don't start with "vo_" and the snoring loops, which voices may
        // therefore have in common.
        static IEnumerable<string> Lines(SoundMapCollectionSo voice) => voice.SoundMaps.Select(static map => map.SoundGroup).Distinct()
            .Where(static group => group.StartsWith("vo_", StringComparison.Ordinal) && !group.EndsWith("snore_loop", StringComparison.Ordinal));
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Copies_stand_on_two_studs_and_have_all_that_activities_ask_for(string name)
    {
        SceneObject template = CastFigure.Make(Cast[name]);
        // Takes over the template's rotation, on which the checks of face and hands below depend.
        SceneObject copy = template.Spawn(new Vector3(1, 0, 2), template.Transform.Rotation);
        Stage.Run(0.5f);

        IActor actor = copy.Get<IActor>()!;
        Assert.All(Cast[name].Traits, trait => Assert.True(actor.Has(trait)));
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        // Names differ by case: "leftHand" and "lefthand" both have to be there.
        Assert.All(["base", "drag", "hold", "face", "spine", "rightHand", "leftHand", "lefthand"],
            anchor => Assert.Contains(anchor, anchoring.Anchors));
        // Both spellings are asked for and have to lead to the same place.
        Assert.Equal(anchoring.GetPosition("default"), anchoring.GetPosition("defalult"));
        Assert.True(anchoring.GetPosition("face").Z < copy.Transform.Position.Z, "looks at the child");
        // It faces negative Z, so its right hand has the smaller X.
        Assert.True(anchoring.GetPosition("rightHand").X < anchoring.GetPosition("leftHand").X);

        PrefabReferences references = copy.Get<PrefabReferences>()!;
        Assert.Equal(copy.Transform, references.View!.Parent);
        // The references must point into the copy itself; one left on the template would move the
        // wrong figure.
        Assert.All([references.NeckJointTransform, references.LeftHandAnchor, references.RightHandAnchor],
            part => Assert.True(part!.IsBelow(copy.Transform)));
        Assert.NotNull(references.EyesClosedTexture);
        Assert.NotNull(actor.GetActorComponent<IOwnerHistoryComponent>());

        actor.AddTrait(Traits.Sitting);
        // Read without a frame in between, so the trait must reach the animator at once.
        Assert.True(references.Animator!.GetBool("isSitting"));

        // Corners below 0.1 in the visible meshes count as feet. From -0.35 to 0.35 they would be
        // 0.7 wide, within the range; if there are none, Max throws.
        Vector3[] feet = [.. copy.GetAllInChildren<SkinnedMeshRenderer>().Where(static piece => piece.Enabled)
            .SelectMany(static piece => piece.mesh!.Positions).Where(static corner => corner.Y < 0.1f)];
        Assert.InRange(feet.Max(corner => corner.X) - feet.Min(corner => corner.X), 0.3f, 0.79f);
        Assert.InRange(feet.Min(corner => corner.Y), -0.01f, 0.01f);

        SceneObject model = template.Find("Model")!;
        // Brings the rigid meshes into the space of the model, where the skinned ones already are:
        // first by their own world matrix, then by the inverse of the model's.
        Matrix4x4.Invert(model.Transform.WorldMatrix, out Matrix4x4 toModel);
        Assert.Equal([], LoosePieces.Of([
            .. model.GetAllInChildren<SkinnedMeshRenderer>().Select(static look => (look.mesh!, Matrix4x4.Identity)),
            .. model.GetAllInChildren<MeshRenderer>().Select(look => (look.mesh!, look.Transform.WorldMatrix * toModel)),
        ]));
    }
}

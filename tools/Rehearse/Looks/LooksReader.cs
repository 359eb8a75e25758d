/*
 * Turns a built scene, the static shelves, the defaults of types or one object in play into a
 * Looks, which holds values by thing and trait. Each static Read method makes a reader of its own
 * and walks what it is given. Trees of Transforms go through NoteThing, NoteStand and
 * NoteSettings, which hand their values to the private Note. Note leaves out what is as usual,
 * puts names for what is referred to, and has assets, forms, pictures and materials told under
 * headings of their own. The set of known objects, kept for one reader, stops these from being
 * told twice.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Places;

namespace Rehearsals;

/// <summary>
/// Notes how all things look and are set that a place may ever show: its own, and those of which it has only templates as yet. It sleeps meanwhile, so that
/// nothing has moved. Only what it makes for itself as it wakes is noted afterwards.
/// </summary>
internal sealed class LooksReader
{
    /// <summary>
    /// Cut from the end of a name only, after "(Clone)" is gone: "Chair 12(Clone)" becomes "Chair
    /// 12" and then "Chair". So numbered copies fall under one name.
    /// </summary>
    private static readonly char[] Numbers = [.. "0123456789 _"];
    /// <summary>
    /// Taken out wherever they stand in names and words, so "Door: Left" is noted as "Door Left".
    /// </summary>
    private static readonly char[] Marks = [.. ",;:~"];
    /// <summary>
    /// Shared by all readers, and places are read in parallel, so it has to bear several threads at
    /// once.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, LookSetting[]> Settings = new();

    /// <summary>Of a curve or a gradient.</summary>
    private static readonly float[] Steps = [0, 0.3f, 0.7f, 1];

    /// <summary>Where toys, figures and moves lie ready. Some scenes only ask for them in the middle of play.</summary>
    private static readonly Assembly[] Shelves = [typeof(Model).Assembly, typeof(AllPlaces).Assembly];
    /// <summary>
    /// Compared exactly by IsShelf. Kinds of Component and DataAsset needn't be listed, since it
    /// lets those through by what they derive from.
    /// </summary>
    private static readonly Type[] OnShelves = [typeof(Model), typeof(Figure), typeof(SceneObject), typeof(Clip), typeof(Sprite), typeof(Material)];

    /// <summary>After those a place has made for itself what it begins with.</summary>
    private const int FramesToWake = 10;

    /// <summary>
    /// Only grows. NoteSettings compares its Count before and after to learn whether a part has
    /// told anything.
    /// </summary>
    private readonly Looks looks = new();
    /// <summary>
    /// Goes by identity, not equality: two materials with the same values are still told one by
    /// one. Objects are added before their contents are read, which also ends the walk where assets
    /// refer to each other.
    /// </summary>
    private readonly HashSet<object> known = new(ReferenceEqualityComparer.Instance);

    /// <summary>Whether forms and pictures are told, too, and not only their names.</summary>
    private readonly bool describes;

    /// <summary>
    /// Without descriptions, Describe and NoteAsset do nothing, so forms, pictures and assets leave
    /// no more than their names.
    /// </summary>
    private LooksReader(bool describes = true) => this.describes = describes;

    /// <summary>
    /// Notes the place asleep, then wakes it and notes what has been added. The order matters: once
    /// the place is open, things may have moved, and what it made could no longer be told from what
    /// was built.
    /// </summary>
    public static Looks Read(Stage stage, string place)
    {
        stage.Scenes.Load(place, activate: false).BuildNow();
        Scene scene = stage.Scenes.Coming!;
        LooksReader reader = new();
        foreach (Transform root in scene.Roots)
        {
            // Where a root stands goes under "/Name", but its settings go under "Name", as a root
            // hangs on nothing that could give it a holder.
            reader.NoteStand(Looks.Here, root);
            reader.NoteThing("", root);
        }

        // A template may be found through any component in its tree, so the walk goes up to the
        // root and tells each root once.
        foreach (Component? template in AuthoredThings.Of<Component>(scene).Where(static found => found is { SceneObject.IsTemplate: true }))
        {
            Transform root = template!.Transform.Root;
            if (reader.known.Add(root))
            {
                reader.NoteStand("", root);
                reader.NoteThing("", root);
            }
        }

        // Has to be gathered before the place opens, inactive things included. Whatever is missing
        // from it after the frames below counts as made while waking.
        HashSet<Transform> built = [.. scene.FindAll<Transform>(includeInactive: true)];
        stage.Scenes.Open(place);
        for (int i = 0; i < FramesToWake; i++)
        {
            stage.Step();
        }

        reader.NoteWhatIsMade(scene.Roots, built);
        return reader.looks;
    }

    /// <summary>How everything looks that lies ready for all scenes, and how figures move.</summary>
    public static Looks ReadShelves()
    {
        LooksReader reader = new();
        // Types that are still open generics are passed over, as their static fields can't be read
        // without type arguments.
        foreach (FieldInfo shelf in Shelves.SelectMany(OwnTypes.In).Where(static type => !type.ContainsGenericParameters)
            .SelectMany(static type => OwnTypes.FieldsOf(type, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)))
        {
            // What isn't there from the start depends on who has asked for it.
            object? things = shelf.IsInitOnly && IsShelf(shelf.FieldType) ? shelf.GetValue(null) : null;
            // A single thing is wrapped so that it takes the same way as a list. Null goes along
            // too and is dropped by NoteFromShelf.
            foreach (object? thing in things as IEnumerable ?? new[] { things })
            {
                reader.NoteFromShelf(thing);
            }
        }

        return reader.looks;
    }

    /// <summary>How each kind of part, asset and setting is as long as content says nothing else, which isn't noted of any thing.</summary>
    public static Looks ReadUsual()
    {
        LooksReader reader = new(describes: false);
        foreach (Type type in Shelves.Concat([typeof(Component).Assembly, typeof(MonoActor).Assembly]).SelectMany(OwnTypes.In)
            .Where(static type => !type.IsAbstract && !type.ContainsGenericParameters))
        {
            // The usual values of components come with their settings. Those of assets and
            // authored types have to be read from a fresh instance, which takes a constructor
            // without parameters.
            if (type.IsAssignableTo(typeof(Component)))
            {
                foreach (LookSetting setting in LookSetting.Of(type))
                {
                    reader.NoteUsual(type, setting.Name, setting.Usual);
                }
            }
            else if ((type.IsAssignableTo(typeof(DataAsset)) || type.IsDefined(typeof(AuthoredAttribute))) && HasUsual(type))
            {
                object usual = OwnTypes.Make(type);
                foreach (LookPart part in LookPart.Of(type).Where(LookSetting.IsNoted))
                {
                    reader.NoteUsual(type, part.Name, part.ValueIn(usual));
                }
            }
        }

        return reader.looks;
    }

    /// <summary>How a thing looks in the midst of play, without its parts. It is told of nobody.</summary>
    public static Looks ReadAlone(SceneObject thing, Camera eye)
    {
        // Everything goes under the empty name, so that two things can be compared whatever they
        // are called.
        LooksReader reader = new(describes: false);
        reader.NoteStandOf("", thing.Transform);
        // Particle systems and strips are left out here, but as far as they have renderers that
        // are on, those are measured below as the eye sees them.
        reader.NoteSettings("", thing.Components.Where(static part => part is not (ParticleSystem or StripRenderer)));
        foreach (Renderer drawn in thing.GetAll<Renderer>().Where(static drawn => drawn.IsOn))
        {
            foreach ((string trait, LookValue value) in FormNumbers.Of(drawn, eye))
            {
                reader.looks.Note("", trait, value);
            }
        }

        return reader.looks;
    }

    /// <summary>For one thing, or for several of a kind.</summary>
    private static bool IsShelf(Type type) => OnShelves.Contains(type) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(DataAsset))
        || (type.IsArray && IsShelf(type.GetElementType()!))
        || (type.IsGenericType && type.GetGenericArguments() is [var one] && IsShelf(one));

    /// <summary>
    /// Clips, pictures, materials and assets are told at once under their own headings. The other
    /// kinds are first brought to a SceneObject, whose tree is then walked.
    /// </summary>
    private void NoteFromShelf(object? thing)
    {
        SceneObject? made = null;
        switch (thing)
        {
            case Clip move:
                Describe("Move", move.Name, move, MoveNumbers.Of);
                return;
            case Sprite sprite:
                NotePicture(sprite);
                return;
            case Material material:
                NoteMaterial(material);
                return;
            case DataAsset asset:
                NoteAsset(asset);
                return;
            case Model model:
                made = model.Make();
                break;
            case Figure figure:
                made = Doll.Make(figure);
                break;
            case SceneObject template:
                made = template;
                break;
            case Component part:
                made = part.SceneObject;
                break;
        }

        // A component is remembered by the object it sits on, so that two parts of one object
        // don't tell it twice. Models, figures and templates are remembered by themselves.
        if (made == null || !known.Add(thing is Component ? made : thing!))
        {
            return;
        }

        NoteThing("", made.Transform);
        // Moves hang on animator states, not on parts, so the walk above gives only their
        // controllers. Clips that were told before are dropped by Describe.
        foreach (Clip clip in made.GetAllInChildren<Animator>(includeInactive: true).SelectMany(static animator => animator.controller?.Layers ?? [])
            .SelectMany(static layer => layer.States).SelectMany(static state => state.Motion?.Clips ?? []))
        {
            NoteFromShelf(clip);
        }
    }

    /// <summary>Without what tells one copy from the other.</summary>
    public static string NameOf(string name) => string.Concat(name.Replace("(Clone)", "").Replace("_Character", "").TrimEnd(Numbers).Split(Marks));

    /// <summary>
    /// The holder is only the nearest one, not the whole path: a Foot on a Leg on a Table gives
    /// "Table/Leg" and "Leg/Foot". Parts that share such a name add their values to the same
    /// traits.
    /// </summary>
    private void NoteThing(string holder, Transform thing)
    {
        NoteSettings(holder + NameOf(thing.SceneObject.Name), thing.SceneObject.Components);
        string parts = NameOf(thing.SceneObject.Name) + "/";
        foreach (Transform part in thing.Children)
        {
            NoteStand(parts, part);
            NoteThing(parts, part);
        }
    }

    /// <summary>Only plain values: what they make up has its own line, and may hold itself.</summary>
    private void NoteUsual(Type type, string trait, object? value)
    {
        // An asset passes although Read can't take it, since Note puts its name. Values of value
        // types are compared with a fresh one of their type, so those alike are left out. Words
        // have nothing to be compared with and are told.
        if (value is DataAsset || (value != null && Read(value) != null))
        {
            Note($"Any {type.Name}", trait, value, value.GetType().IsValueType ? OwnTypes.Make(value.GetType()) : null);
        }
    }

    /// <param name="built">Is noted already.</param>
    private void NoteWhatIsMade(IEnumerable<Transform> things, HashSet<Transform> built)
    {
        // Things that were built are only passed through in search of new ones among their
        // children. A new thing is noted as a whole, and its children aren't visited.
        foreach (Transform thing in things)
        {
            if (built.Contains(thing))
            {
                NoteWhatIsMade(thing.Children, built);
                continue;
            }

            // Its parts are like those of the template that it was made from.
            MeshRenderer[] drawn = [.. thing.SceneObject.GetAllInChildren<MeshRenderer>()];
            // What has nothing to draw isn't noted.
            if (drawn.Length > 0)
            {
                string name = Looks.Made + NameOf(thing.SceneObject.Name);
                // There is no usual place for such a thing, so it is told even when it lies at
                // zero.
                Note(name, "at", thing.Position, null);
                Array.ForEach(drawn, one => Note(name, "of", one.SharedMaterials, null));
                Array.ForEach(drawn, one => Note(name, "", one.Overrides, null));
            }
        }
    }

    private void NoteSettings(string name, IEnumerable<Component> parts)
    {
        foreach (Component part in parts)
        {
            // Noted before the count is taken. A disabled part whose settings are all as usual
            // therefore gets both "off" and "has".
            if (!part.Enabled)
            {
                looks.Note(name, "off", LookValue.Parse(part.GetType().Name));
            }

            int told = looks.Count;
            foreach (LookSetting setting in Settings.GetOrAdd(part.GetType(), LookSetting.Of))
            {
                Note(name, setting.Name, setting.Field.ValueIn(part), setting.Usual);
            }

            // Nobody would miss it otherwise.
            if (describes && looks.Count == told && part is not (Transform or UIRect))
            {
                looks.Note(name, "has", LookValue.Parse(part.GetType().Name));
            }
        }
    }

    /// <summary>
    /// Uses the same name as NoteSettings does for a part, so that stand and settings come together
    /// under one thing.
    /// </summary>
    private void NoteStand(string holder, Transform thing) => NoteStandOf(holder + NameOf(thing.SceneObject.Name), thing);

    private void NoteStandOf(string name, Transform thing)
    {
        Note(name, "at", thing.LocalPosition, Vector3.Zero);
        // The turn is told as two directions, which together fix it and read more easily than a
        // quaternion. A quarter turn about Y gives ahead (1, 0, 0), while up stays as usual and
        // isn't noted.
        Note(name, "ahead", Vector3.Transform(Vector3.UnitZ, thing.LocalRotation), Vector3.UnitZ);
        Note(name, "up", Vector3.Transform(Vector3.UnitY, thing.LocalRotation), Vector3.UnitY);
        // An even scale is told as one number: (2, 2, 2) gives 2, and (1, 1, 1) gives 1, which is
        // usual and left out. An uneven one is told in full.
        Note(name, "size", thing.LocalScale.IsNear(new Vector3(thing.LocalScale.X)) ? thing.LocalScale.X : thing.LocalScale, 1f);
        Note(name, "on", thing.SceneObject.ActiveSelf, true);
        // Made a mask because Note treats the trait "layer" as one: layer 3 becomes 8.
        Note(name, "layer", 1 << thing.SceneObject.Layer, 1 << Layers.Default);
        if (thing.Get<UIRect>() is { } box)
        {
            Note(name, "box", box.SizeDelta, null);
            // Four numbers in the order least X, least Y, most X, most Y. Only anchors that are
            // all in the middle are left out.
            Note(name, "anchors", new Vector4(box.AnchorMin, box.AnchorMax.X, box.AnchorMax.Y), new Vector4(0.5f));
            Note(name, "pivot", box.Pivot, new Vector2(0.5f));
        }
    }

    /// <summary>
    /// Brings any value down to plain ones by calling itself. The order of the cases counts, as the
    /// first that fits wins. Where null is passed on as the usual value, the value is told whatever
    /// it is.
    /// </summary>
    private void Note(string thing, string trait, object? value, object? usual)
    {
        switch (value)
        {
            // Nothing is told of null, even where the usual value is something.
            case null or Delegate:
                return;
            // Has to come before plain numbers are read. The usual mask is described in the same
            // way, so that the two can still be compared.
            case int layers when IsOfLayers(trait):
                Note(thing, trait, Layers.Describe(layers), usual is int some ? Layers.Describe(some) : null);
                return;
            case SceneObject other:
                Note(thing, trait, NameOf(other.Name), null);
                return;
            case Component other:
                Note(thing, trait, other.SceneObject, null);
                return;
            case DataAsset asset:
                Note(thing, trait, asset.ToString(), null);
                NoteAsset(asset);
                return;
            case Motion move:
                Note(thing, trait, move.ToString(), null);
                return;
            case ICallsContent told:
                Note(thing, trait, told.Targets.Select(Describe), null);
                return;
            case Mesh form:
                // A form named like its thing is as usual: "Leg" on "Table/Leg" gives no line,
                // "Peg" does.
                Note(thing, trait, form.Name, NameOf(thing.Split('/')[^1]));
                // Forms that change in play have no lasting numbers, so they are told by name
                // only.
                Describe("Form", form.Name, form, static form => form.IsDynamic ? [] : FormNumbers.Of(form));
                return;
            case Sprite sprite:
                Note(thing, trait, sprite.Name, null);
                // The picture is cut from a larger one, so it also matters where the cut begins.
                if (sprite.Pixels.Size != sprite.Texture.Size)
                {
                    Note(thing, $"{trait}-from", sprite.TexturePart.Min, null);
                }

                NotePicture(sprite);
                return;
            case Texture picture:
                Note(thing, trait, picture.Name, null);
                Describe("Picture", picture.Name, picture, FormNumbers.Of);
                return;
            case Material material:
                Note(thing, trait, material.Name, null);
                NoteMaterial(material);
                return;
            case MaterialValues values:
                foreach ((string name, object? each) in values.All)
                {
                    // The name of each value takes the place of the trait that was passed in.
                    Note(thing, name, each, null);
                }

                return;
            // A string is also a row of letters and would be taken apart by the case for
            // IEnumerable.
            case string:
                break;
            case IDictionary pairs:
                foreach (DictionaryEntry pair in pairs)
                {
                    // The key goes into the trait without its spaces: "Left Hand" under "tint"
                    // gives "tint-LeftHand". This case has to precede IEnumerable, which would
                    // give bare pairs.
                    Note(thing, $"{trait}-{string.Concat(pair.Key.ToString()!.Split(' '))}", pair.Value, null);
                }

                return;
            case IEnumerable all:
                foreach (object? each in all)
                {
                    // Each goes under the same trait, with nothing to compare it to. An empty list
                    // leaves no line.
                    Note(thing, trait, each, null);
                }

                return;
        }

        if (Read(value) is { } read)
        {
            // The usual value must be of a kind that Read can take as well.
            if (usual == null || !read.IsLike(Read(usual)!))
            {
                looks.Note(thing, trait, read);
            }

            return;
        }

        // Neither plain nor known: its parts are told under their own names, and the outer trait
        // is dropped. Nothing is remembered here, so such a value mustn't lead back to itself. A
        // usual value has to have the same parts.
        foreach (LookPart part in LookPart.Of(value.GetType()).Where(LookSetting.IsNoted))
        {
            Note(thing, part.Name, part.ValueIn(value), usual == null ? null : part.ValueIn(usual));
        }
    }

    /// <summary>
    /// Size and pixels are remembered apart, by sprite and by texture. Sprites that share a texture
    /// each tell their size, but the texture is told once, under the name of whichever came first.
    /// </summary>
    private void NotePicture(Sprite sprite)
    {
        Describe("Picture", sprite.Name, sprite, static sprite => [("size", LookValue.Of(sprite.Size.X, sprite.Size.Y))]);
        Describe("Picture", sprite.Name, sprite.Texture, FormNumbers.Of);
    }

    /// <summary>
    /// Doesn't ask whether the reader describes, so materials that ReadAlone meets are told in full
    /// as well.
    /// </summary>
    private void NoteMaterial(Material material)
    {
        if (known.Add(material))
        {
            Note($"Material {NameOf(material.Name)}", "shader", material.Shader, null);
            Note($"Material {NameOf(material.Name)}", "", material.Values, null);
        }
    }

    /// <summary>What several use who are alike: a voice, or how somebody does something.</summary>
    private void NoteAsset(DataAsset asset)
    {
        if (describes && known.Add(asset))
        {
            if (asset is AnimatorController controller)
            {
                NoteMoves($"Asset {NameOf(asset.ToString())}", controller);
            }

            Type type = asset.GetType();
            // Without a constructor that takes nothing there is no usual asset to compare with,
            // and all its parts are told.
            object? usual = HasUsual(type) ? OwnTypes.Make(type) : null;
            foreach (LookPart part in LookPart.Of(type).Where(LookSetting.IsNoted))
            {
                Note($"Asset {NameOf(asset.ToString())}", part.Name, part.ValueIn(asset), usual == null ? null : part.ValueIn(usual));
            }
        }
    }

    /// <summary>What there is to do, and what leads from one to the other.</summary>
    private void NoteMoves(string name, AnimatorController controller)
    {
        foreach (AnimatorState state in controller.Layers.SelectMany(static layer => layer.States))
        {
            foreach (Clip clip in state.Motion?.Clips ?? [])
            {
                // The state "Wave" in the layer "Upper Body" gives the trait
                // "does-UpperBody-Wave", with a value for each clip.
                Note(name, Word("does", state.Layer.Name, state.Name), clip.Name, null);
                NoteFromShelf(clip);
            }
        }

        foreach ((AnimatorLayer layer, AnimatorState? from, AnimatorTransition way) in controller.Ways)
        {
            // A way that starts from no single state is told as from "any".
            Note(name, Word("from", layer.Name, from?.Name ?? "any"), way.ToString(), null);
        }

        static string Word(params string[] parts) => string.Concat(string.Join('-', parts).Split([.. Marks, ' ']));
    }

    /// <summary>
    /// To be asked before OwnTypes.Make is called on an asset or authored type.
    /// </summary>
    private static bool HasUsual(Type type) => OwnTypes.ConstructorsOf(type).Any(static made => made.GetParameters().Length == 0);

    /// <summary>Whom an event calls, and as what.</summary>
    private static string Describe(object called) => called switch
    {
        SceneObject thing => NameOf(thing.Name),
        Transform thing => NameOf(thing.SceneObject.Name),
        Component part => $"{part.GetType().Name} of {NameOf(part.SceneObject.Name)}",
        _ => called.GetType().Name.Split('`')[0],
    };

    /// <summary>
    /// The function is called only when the object is first met. Different objects whose names come
    /// out alike add to one heading.
    /// </summary>
    private void Describe<T>(string kind, string name, T what, Func<T, IEnumerable<(string Trait, LookValue Value)>> describe) where T : class
    {
        if (describes && known.Add(what))
        {
            foreach ((string trait, LookValue value) in describe(what))
            {
                looks.Note($"{kind} {NameOf(name)}", trait, value);
            }
        }
    }

    /// <summary>Says which layers count, or which one does.</summary>
    private static bool IsOfLayers(string trait) => trait.EndsWith("Mask", StringComparison.Ordinal) || trait is "layer" or "hitLayer"
        || trait.EndsWith("Layers", StringComparison.Ordinal);

    /// <summary>
    /// Null means that the value isn't plain, and Note then looks into its parts. Some values are
    /// shortened: (2, 0, 0, 0) reads as 2, and a range from 3 to 3 as 3. Curves and gradients are
    /// read only at the four steps.
    /// </summary>
    private static LookValue? Read(object value) => value switch
    {
        Color color => LookValue.Of(color),
        Gradient gradient => LookValue.Of([.. Steps.Select(step => gradient.Evaluate(step))]),
        Curve curve => LookValue.Of([.. Steps.Select(curve.Evaluate)]),
        float number => LookValue.Of(number),
        int number => LookValue.Of(number),
        Vector2 place => LookValue.Of(place.X, place.Y),
        Vector3 place => LookValue.Of(place),
        Vector4 { Y: 0, Z: 0, W: 0 } number => LookValue.Of(number.X),
        Vector4 values => LookValue.Of(values.X, values.Y, values.Z, values.W),
        FloatRange range => range.Least == range.Most ? LookValue.Of(range.Least) : LookValue.Of(range.Least, range.Most),
        ParticleBurst burst => LookValue.Of(burst.Count.Least, burst.Count.Most, burst.At),
        bool isSo => LookValue.Parse(isSo ? "yes" : "no"),
        string word => LookValue.Parse(string.Concat(word.ReplaceLineEndings(" ").Split(Marks))),
        Enum => LookValue.Parse(value.ToString()!),
        _ => null,
    };
}

using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures;

/// <summary>
/// Collects what hangs on each bone of a figure. Places count from the bone; the figure looks along +z and has its right hand at +x.
/// </summary>
public sealed class FigureBuilder
{
    private readonly Dictionary<string, ModelBuilder> bones = [];
    private ModelBuilder? hair;
    private bool isOnLeftOnly;

    public FigureBuilder(Figure figure) => Figure = figure;

    public Figure Figure { get; }

    /// <summary>How finely round forms are made: 1 for who is seen from near by.</summary>
    public float Detail { get; init; } = 1;

    public ModelBuilder Head => On(Skeleton.Head);

    /// <summary>Hangs on the head too, but can be taken off.</summary>
    public ModelBuilder Hair => hair ??= new ModelBuilder { IsOffGround = true, Detail = Detail };

    public ModelBuilder Topping => On(Skeleton.Topping);

    public ModelBuilder Chest => On(Skeleton.Chest);

    public ModelBuilder Hips => On(Skeleton.Hips);

    public IReadOnlyDictionary<string, ModelBuilder> Bones => bones;

    public bool HasHair => hair != null;

    public ModelBuilder On(string bone)
    {
        if (!bones.TryGetValue(bone, out ModelBuilder? made))
        {
            bones.Add(bone, made = new ModelBuilder { IsOffGround = true, Detail = Detail });
        }

        return made;
    }

    /// <summary>Once for each side: the bone's name gets its ending, and the number is 1 at the right and −1 at the left.</summary>
    public void OnBoth(string bone, Action<ModelBuilder, float> build)
    {
        build(On($"{bone}Left"), -1);
        if (!isOnLeftOnly)
        {
            build(On($"{bone}Right"), 1);
        }
    }

    /// <summary>Of what a part has on both sides only the left, for who has something else at the right.</summary>
    public void OnLeft(Action<FigureBuilder> part)
    {
        isOnLeftOnly = true;
        part(this);
        isOnLeftOnly = false;
    }

    /// <summary>Skin that the face is printed on.</summary>
    public void Face(Action<ModelBuilder> build)
    {
        Head.Finish = Finish.Face;
        build(Head);
        Head.Finish = Finish.Shiny;
    }
}

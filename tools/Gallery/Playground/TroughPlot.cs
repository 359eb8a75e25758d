/*
 * Places a feeding trough with four animals in front of it, the elephant and lion outside, the
 * rabbit and dog further forward.
 */
namespace Gallery;

internal static class TroughPlot
{
    public static void Build(Plot plot)
    {
        FeedingTrough.AddTo(plot.Scene, plot.At(0, 1.2f), new RideColors(Bright.Toffee, Bright.Cherry, Bright.Sun));
        AddAnimal(Animals.Elephant, -2, 0.8f);
        AddAnimal(Animals.Lion, 2, 0.8f);
        AddAnimal(Animals.Rabbit, -0.9f, -1.6f);
        AddAnimal(Animals.Dog, 0.9f, -1.6f);

        // Only x is counted from the plot's middle; z goes to the scene as it is.
        void AddAnimal(Figure animal, float x, float z) => plot.Scene.AddFigure(animal, plot.At(x).X, z);
    }
}

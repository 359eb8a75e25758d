/*
 * Offers ready-made brick models, each a name with a callback that makes a single call on the
 * builder it is given. The fields are static and readonly, so a model object is created once and
 * shared by whoever uses it, and the shape lives in the callback alone.
 */
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Props;

/// <summary>Building bricks in the usual forms.</summary>
public static class Bricks
{
    public static readonly Model Long = new("Long brick", make => make.Brick(4, 2, 1, default, Bright.Cherry));

    public static readonly Model Square = new("Square brick", make => make.Brick(2, 2, 1, default, Bright.Sun));

    public static readonly Model Small = new("Small brick", make => make.Brick(1, 1, 1, default, Bright.Sky));

    public static readonly Model Plate = new("Plate", make => make.Plate(4, 4, default, Bright.Leaf));

    public static readonly Model Slope = new("Slope", make => make.SlopeBrick(2, 3, 2, default, Bright.Tangerine));

    public static readonly Model Round = new("Round brick", make => make.RoundBrick(2, 2, default, Bright.Pink));

    public static readonly Model Arch = new("Arch brick", make => make.ArchBrick(5, 4, default, Bright.Blue));
}

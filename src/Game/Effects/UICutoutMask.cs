namespace Bravonauts.Effects;

/// <summary>An image that is seen everywhere but inside the mask above it: dark all around, with a spotlight.</summary>
public sealed class UICutoutMask : Image
{
    private static readonly ShaderProperty StencilTest = new("_StencilComp");
    private const float NotEqual = 6;

    private readonly Material cutOut = new("Cut-out", Shaders.Sprite);

    public override Material MaterialForDrawing
    {
        get
        {
            Material drawn = material ?? cutOut;
            drawn.Values.SetFloat(StencilTest, NotEqual);
            return drawn;
        }
    }
}

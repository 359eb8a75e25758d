using Engine.Desktop;

namespace Sheets;

/// <summary>A picture that shows what there is of one kind.</summary>
internal interface ISheet
{
    string Name { get; }

    Picture Draw();
}

/*
 * Passes a credit's two terms to the labels of its row, which are spawned by ContentController.
 */
using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>A row of the credits.</summary>
public sealed class RowElement : Component
{
    [Required] public TranslatedLabel? title;
    [Required] public TranslatedLabel? names;

    public void Setup(string titleTerm, string namesTerm) => (title!.term, names!.term) = (titleTerm, namesTerm);
}

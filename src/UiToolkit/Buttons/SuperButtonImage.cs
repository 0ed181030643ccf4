/*
 * Carries a button's picture; a null sprite still counts as content.
 */
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

public readonly record struct SuperButtonImage(Sprite? Image) : ISuperButtonContent;

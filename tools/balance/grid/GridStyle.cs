using Proj_serka.Fight;

namespace Balancing.Grid;

/// <summary>Where the fighters are put: they stay where they land, always stand alike, or answer the enemy's picture, at once or only after a defeat.</summary>
enum Arranging { Never, Usual, Answer, AnswerAfterDefeat }

/// <summary>How somebody plays. Without a family he buys what is cheapest, or anything when he doesn't arrange his fighters either.</summary>
sealed record GridStyle(Arranging Arranging, CharacterType? Family = null, bool MergesAlways = true);

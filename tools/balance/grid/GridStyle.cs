using Proj_serka.Fight;

namespace Balancing.Grid;

/// <summary>
/// How a player arranges his fighters: leaves them in the cells where they appear, always uses the same line-up, or uses the line-up that counters the
/// enemy, either always or only after a defeat.
/// </summary>
enum Arranging { Never, Usual, Answer, AnswerAfterDefeat }

/// <summary>
/// The playing style of a simulated player. <see cref="Family"/> is the type of fighters that he prefers to buy. If it is null, he buys the cheapest ones,
/// or random ones if he never arranges his fighters.
/// </summary>
sealed record GridStyle(Arranging Arranging, CharacterType? Family = null, bool MergesAlways = true);

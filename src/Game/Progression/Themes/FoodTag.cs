namespace CrumbClub.Game.Progression;

/// <summary>A kind of food, and with it the look of a district.</summary>
public enum FoodTag
{
    None,
    Dessert,
    DailyDonutsEvent,
    Tutorial,
    Burgers,
    Icecream,
    Bakery,
    Ramen,
    Breakfast,
    Pizza,
    Sushi,
    Picnic,
}

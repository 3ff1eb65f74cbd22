namespace Banners;

/// <summary>Why a shop cannot be refreshed now.</summary>
public enum ShopRefreshError { NotEnoughTimes, NotEnoughResource, NotEnoughAllianceFunds, OK }

/// <summary>Why a product cannot be bought now.</summary>
public enum ShopItemCanBuy { Ok, AlreadyBought, NotEnoughTimes, NotEnoughDemand, NotEnoughResources, NotEnoughAllianceFunds }
